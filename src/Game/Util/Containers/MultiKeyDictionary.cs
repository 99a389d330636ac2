using System.Collections;

namespace Bexa;

/// <summary>
/// Values with a primary key and at most one sub key each. Threads may share it, but not write while one enumerates.
/// </summary>
public class MultiKeyDictionary<K, L, V> : IEnumerable<KeyValuePair<K, V>> where K : notnull where L : notnull {
    readonly Dictionary<K, V> baseDictionary = [];
    readonly Dictionary<L, K> subDictionary = [];
    readonly Dictionary<K, L> primaryToSubkeyMapping = [];
    readonly ReaderWriterLockSlim readerWriterLock = new();

    public V this[L subKey] => TryGetValue(subKey, out var val)
        ? val
        : throw new KeyNotFoundException($"sub key not found: {subKey}");
    public V this[K primaryKey] => TryGetValue(primaryKey, out var val)
        ? val
        : throw new KeyNotFoundException($"primary key not found: {primaryKey}");

    public int Count => Read(() => baseDictionary.Count);
    public List<V> Values => Read(() => baseDictionary.Values.ToList());
    public V[] CloneValues() => Read(() => baseDictionary.Values.ToArray());
    public K[] ClonePrimaryKeys() => Read(() => baseDictionary.Keys.ToArray());
    public L[] CloneSubKeys() => Read(() => subDictionary.Keys.ToArray());

    public bool ContainsKey(L subKey) => TryGetValue(subKey, out _);
    public bool ContainsKey(K primaryKey) => TryGetValue(primaryKey, out _);

    public bool TryGetValue(L subKey, out V val) {
        (bool isThere, val) = Read(() => subDictionary.TryGetValue(subKey, out var primaryKey)
            ? Find(primaryKey)
            : (false, default!));
        return isThere;
    }

    public bool TryGetValue(K primaryKey, out V val) {
        (bool isThere, val) = Read(() => Find(primaryKey));
        return isThere;
    }

    (bool, V) Find(K primaryKey) => (baseDictionary.TryGetValue(primaryKey, out var val), val!);

    public void Add(K primaryKey, V val) => Write(() => baseDictionary.Add(primaryKey, val));

    public void Add(K primaryKey, L subKey, V val) {
        Add(primaryKey, val);
        Associate(subKey, primaryKey);
    }

    /// <summary>
    /// Gives an existing value this sub key in place of its old one, and takes the sub key away from any other value.
    /// </summary>
    public void Associate(L subKey, K primaryKey) {
        readerWriterLock.EnterUpgradeableReadLock();
        try {
            if (!baseDictionary.ContainsKey(primaryKey))
                throw new KeyNotFoundException($"The base dictionary does not contain the key '{primaryKey}'");
            Write(() => {
                RemoveSubKey(primaryKey);
                if (subDictionary.TryGetValue(subKey, out var owner)) RemoveSubKey(owner);
                subDictionary[subKey] = primaryKey;
                primaryToSubkeyMapping[primaryKey] = subKey;
            });
        } finally {
            readerWriterLock.ExitUpgradeableReadLock();
        }
    }

    void RemoveSubKey(K primaryKey) {
        if (primaryToSubkeyMapping.Remove(primaryKey, out var subKey)) subDictionary.Remove(subKey);
    }

    public void Remove(K primaryKey) => Write(() => RemoveEntry(primaryKey));

    /// <summary>Removes the whole entry; throws if there is none.</summary>
    public void Remove(L subKey) => Write(() => RemoveEntry(subDictionary[subKey]));

    void RemoveEntry(K primaryKey) {
        RemoveSubKey(primaryKey);
        baseDictionary.Remove(primaryKey);
    }

    public void Clear() => Write(() => {
        baseDictionary.Clear();
        subDictionary.Clear();
        primaryToSubkeyMapping.Clear();
    });

    public IEnumerator<KeyValuePair<K, V>> GetEnumerator() =>
        Read(() => (IEnumerator<KeyValuePair<K, V>>)baseDictionary.GetEnumerator());
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    R Read<R>(Func<R> read) {
        readerWriterLock.EnterReadLock();
        try {
            return read();
        } finally {
            readerWriterLock.ExitReadLock();
        }
    }

    void Write(Action write) {
        readerWriterLock.EnterWriteLock();
        try {
            write();
        } finally {
            readerWriterLock.ExitWriteLock();
        }
    }
}
