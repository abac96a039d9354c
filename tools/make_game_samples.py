#!/usr/bin/env python3
"""Writes the sample table of texts. Change something below, run this, commit the result."""
from make_effect_samples import table

STRINGS = {
    1000038: "出错了 Error %d",
    1000039: "功能未开放 Not open yet",
    1000040: "……",
    1000043: "确定 OK",
    1000044: "取消 Cancel",
    1000063: "重试 Retry",
    1000064: "退出 Leave",
    1000070: "网络已断开 The connection is lost",
    1000108: "与服务器的连接已断开 The server is out of reach",
    1000508: "%d级且VIP%d开放 Opens at level %d and VIP %d",
    1000509: "%d级开放 Opens at level %d",
    1000530: "服务器没有响应，继续等待？\\nThe server doesn't answer. Wait on?",
    2000000: "金币不足，去获取？\\nToo little gold. Get some?",
    2000001: "钻石不足，去充值？\\nToo few diamonds. Get some?",
    2000002: "体力不足，去购买？\\nToo little stamina. Buy some?",
    2000101: "VIP等级不足，去充值？\\nYour VIP level is too low. Recharge?",
    2000102: "紫钻不足，去获取？\\nToo few purple diamonds. Get some?",
    2002456: "已达上限 No more today",
    2003803: "可购买 Left",
    2004057: "敬请期待 Coming soon",
    2004058: "%d级或VIP%d开放 Opens at level %d or VIP %d",
    3000220: "不再提示 Don't ask again",
    3000442: "数量 Count",
    4000024: "请选择数量 Choose a count",
    4000080: "属性 Property",
    4000167: "去充值？ Recharge?",
    4000202: "%d级",
}

def main():
    table("string.tbl", "Texts", ["ID", "Readme", "StringDesc"], [(i, "-", text) for i, text in STRINGS.items()])


if __name__ == "__main__":
    main()
