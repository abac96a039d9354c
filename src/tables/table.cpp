#include "tables/table.h"

#include "tables/define.h"
#include "tables/port.h"
#include "tables/rows.h"

namespace tables {

Port& port() {
  static Port* const port = new Port;  // never destroyed: a worker may read while the program ends
  return *port;
}

bool TableBase::LoadFromFile(const char* path) {
  if (path) {
    delete path_;
    path_ = new std::string(path);
  }
  return Take(Read());
}

bool TableBase::LoadFromString(std::string_view utf16) { return Take(load(type(), type().file, utf16)); }

bool TableBase::Take(std::unique_ptr<RowSet> rows) {
  const bool whole = rows->whole;
  if (rows_ && rows_->all().count) return whole && !rows->all().count;  // a second load changes nothing
  Swap(std::move(rows));
  return whole;
}

std::unique_ptr<RowSet> TableBase::Read() const {
  const std::string path = path_ ? *path_ : type().file;
  return load(type(), path, port().readFile(path));
}

void TableBase::Swap(std::unique_ptr<RowSet> fresh) {
  Reset();
  rows_ = fresh.release();
}

void TableBase::Reset() {
  if (!rows_) return;
  delete parked_;
  parked_ = std::exchange(rows_, nullptr);
}

RowSpan TableBase::Find(int64_t key) {
  if (!rows_) LoadFromFile();
  return rows_->find(key);
}

RowSpan TableBase::All() {
  if (!rows_) LoadFromFile();
  return rows_->all();
}

RowSpan TableBase::GroupOf(const void* row) {
  const Column& key = type().columns[0];
  return Find(static_cast<uint16_t>(key.number(static_cast<const char*>(row) + key.offset)));
}

}  // namespace tables
