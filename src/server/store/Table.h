#pragma once

#include "server/store/Members.h"
#include "server/store/Store.h"

class TableBase {
public:
    TableBase(Store& store, const std::string& name, Soundness::Reader read, const std::set<std::string>& members)
        : _store(store), _name(store.Add(*this, name, read, members)) {}
    virtual ~TableBase() { _store.Remove(*this); }
    TableBase(const TableBase&) = delete;

    const std::string& name() const { return _name; }
    // Moves all changes there; they count as made.
    virtual void Collect(std::vector<Store::Change>& changes) = 0;
    virtual void Unmark() = 0;
    virtual void Forget() = 0;
    virtual std::size_t BytesInMemory() const = 0;  // about

protected:
    Store& _store;

private:
    const std::string& _name;
};

// What was looked for: null if there is none. Whoever counts on it all the same ends their request, not the server.
template <class R>
class Found {
public:
    explicit Found(const R* record = nullptr) : _record(record) {}
    operator const R*() const { return _record; }
    const R& operator*() const {
        if (!_record) throw std::logic_error("a record is missing");
        return *_record;
    }
    const R* operator->() const { return &**this; }

private:
    const R* _record;
};

// Records of one kind, each under an id of its own and, where it belongs to somebody, with a holder. A record is a plain
// value with wire fields (no pointers: a refused request gets its old copies back).
//
//   Table<Trade> _trades{server.store, "trade"};
//   _trades.Change(id).isOpen = false;
//
// What is found stays where it is until the request ends, not longer.
template <Wire::Record R>
class Table : public TableBase {
public:
    Table(Store& store, const std::string& name)
        : TableBase(store, name, [](const char* record) { Parse(record); }, MembersOf(name)) {}

    Found<R> Find(const std::string& id) {
        const Row* row = Load(id);
        return Found<R>(row && row->record ? &*row->record : nullptr);
    }
    // From here on the record may be changed, until the request ends. There must be one.
    R& Change(const std::string& id) {
        Row* row = Load(id);
        if (!row || !row->record) throw std::logic_error("no " + name() + " to change");
        Mark(id, *row);
        return *row->record;
    }
    // The same, with an empty one if there was none.
    R& ChangeOrAdd(const std::string& id) { return Find(id) ? Change(id) : Add(id, {}); }
    // The id must be a new one: a random one, or one that Find() did not know.
    R& Add(const std::string& id, R record, const std::string& holder = {}) {
        if (!holder.empty()) {
            List& list = LoadList(holder);
            list.ids.push_back(id);
            _store.OnTakeBack([&list, changed = std::exchange(list.changed, _store.turn())] {
                list.ids.pop_back();
                list.changed = changed;
            });
        }
        const auto [entry, isNew] = _rows.try_emplace(id);
        Row& row = entry->second;
        if (row.record) throw std::logic_error("a second " + name() + " under one id");
        if (isNew) _store.OnTakeBack([this, id] { Drop(id); });
        row.holder = holder;
        Mark(id, row);
        return row.record.emplace(std::move(record));
    }
    // Somebody new, who has nothing yet.
    void AddHolder(const std::string& holder) {
        if (_lists.try_emplace(holder).second) _store.OnTakeBack([this, holder] { _lists.erase(holder); });
    }
    void Remove(const std::string& id) {
        Row* row = Load(id);
        if (!row || !row->record) return;
        if (!row->holder.empty()) {
            List& list = LoadList(row->holder);
            const auto place = std::ranges::find(list.ids, id) - list.ids.begin();
            list.ids.erase(list.ids.begin() + place);
            _store.OnTakeBack([&list, place, id, changed = std::exchange(list.changed, _store.turn())] {
                list.ids.insert(list.ids.begin() + place, id);
                list.changed = changed;
            });
        }
        Mark(id, *row);
        row->record.reset();
    }
    void RemoveAllOf(const std::string& holder) {
        for (const std::string& id : std::vector(Of(holder))) Remove(id);
    }
    // The ids of all that a holder has, in the order in which they came.
    const std::vector<std::string>& Of(const std::string& holder) { return LoadList(holder).ids; }
    // As it is on the disk: what the running request adds isn't there yet.
    bool IsEmpty() const {
        return _store.reader().execAndGet("select not exists(select 1 from " + name() + ")").getInt();
    }
    bool IsOf(const std::string& holder, const std::string& id) {
        const Row* row = Load(id);
        return row && row->record && row->holder == holder;
    }

    // Hears of each record that a request adds, changes or removes: by its id and its holder.
    void OnChange(std::function<void(const std::string& id, const std::string& holder)> listener) {
        _listener = std::move(listener);
    }

    void Collect(std::vector<Store::Change>& changes) override {
        for (const auto& [id, row] : _marked) {
            row->isMarked = false;
            Store::Change& change = changes.emplace_back(Store::Change{&name(), id, row->holder, {}});
            if (row->record) change.record = Wire::Text(*row->record);
            Measure(*row, change.record ? change.record->size() : 0);
        }
        _marked.clear();
    }
    void Unmark() override {
        for (const auto& [id, row] : _marked) row->isMarked = false;
        _marked.clear();
    }
    void Forget() override {
        _rows.clear();
        _lists.clear();
        _textBytes = 0;
    }
    std::size_t BytesInMemory() const override {
        static constexpr std::size_t kEntry = 200;  // of a map, with its ids
        return _textBytes + _rows.size() * (sizeof(Row) + kEntry) + _lists.size() * kEntry;
    }

private:
    struct Row {
        std::optional<R> record;  // none: it was removed, and may still be on the disk
        std::string holder;
        std::size_t bytes = 0;  // of its text on the disk
        std::uint64_t changed = 0;  // by the request of that turn
        bool isMarked = false;
    };
    struct List {
        std::vector<std::string> ids;
        std::uint64_t changed = 0;
    };

    static std::set<std::string> MembersOf(const std::string& name) {
        std::set<std::string> members;
        ListMembers<R>(name, members);
        return members;
    }
    static R Parse(std::string_view text) { return Wire::As<R>(Json::Value::parse(text)); }
    Row& Keep(const std::string& id, std::string_view text, const std::string& holder) {
        Row& kept = _rows.emplace(id, Row{.record = Parse(text), .holder = holder}).first->second;
        Measure(kept, text.size());
        return kept;
    }
    void Measure(Row& row, std::size_t bytes) {
        _textBytes += bytes - row.bytes;
        row.bytes = bytes;
    }
    void Drop(const std::string& id) {
        Measure(_rows.at(id), 0);
        _rows.erase(id);
    }
    // Null for an id that doesn't exist. That isn't remembered, as strangers ask for whatever they like.
    Row* Load(const std::string& id) {
        if (const auto known = _rows.find(id); known != _rows.end()) {
            _store.Saw(known->second.changed);
            return &known->second;
        }
        if (!_byId) _byId.emplace(_store.reader(), "select record, holder from " + name() + " where id = ?1");
        _byId->reset();
        _byId->bindNoCopy(1, id);
        Row* row = nullptr;
        if (_byId->executeStep()) row = &Keep(id, _byId->getColumn(0).getText(), _byId->getColumn(1).getText());
        _byId->reset();
        return row;
    }
    List& LoadList(const std::string& holder) {
        if (const auto known = _lists.find(holder); known != _lists.end()) {
            _store.Saw(known->second.changed);
            return known->second;
        }
        if (!_byHolder)
            _byHolder.emplace(_store.reader(), "select id, record from " + name() + " where holder = ?1 order by place");
        _byHolder->reset();
        _byHolder->bindNoCopy(1, holder);
        List list;
        while (_byHolder->executeStep()) {
            list.ids.push_back(_byHolder->getColumn(0).getText());
            if (!_rows.contains(list.ids.back())) Keep(list.ids.back(), _byHolder->getColumn(1).getText(), holder);
        }
        _byHolder->reset();
        return _lists.emplace(holder, std::move(list)).first->second;
    }
    void Mark(const std::string& id, Row& row) {
        if (row.isMarked) return;
        row.isMarked = true;
        _marked.emplace_back(id, &row);
        if (_listener) _listener(id, row.holder);
        _store.OnTakeBack([&row, before = row.record, changed = std::exchange(row.changed, _store.turn())] {
            row.record = before;
            row.changed = changed;
        });
    }

    std::unordered_map<std::string, Row> _rows;
    std::unordered_map<std::string, List> _lists;  // by holder, each complete
    std::vector<std::pair<std::string, Row*>> _marked;
    std::function<void(const std::string&, const std::string&)> _listener;
    std::size_t _textBytes = 0;
    std::optional<SQLite::Statement> _byId, _byHolder;
};
