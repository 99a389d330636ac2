using System.Collections;

namespace Bexa;

/// <summary>A dictionary that keeps its keys and its values in two lists, which can be saved as they are.</summary>
public class SerializedDictionary<TKey, TValue> : IEnumerable<KeyValuePair<TKey, TValue>> where TKey : notnull {
    List<TKey> _keysList = [];
    List<TValue> _valuesList = [];

    public List<TKey> keysList { get => _keysList; set => _keysList = value; }
    public List<TValue> valuesList { get => _valuesList; set => _valuesList = value; }

    /// <summary>The index of the last pair with that key; -1 if there is none.</summary>
    int IndexOf(TKey key) =>
        _keysList.FindLastIndex(k => k.Equals(key)) is var index && index < _valuesList.Count ? index : -1;

    /// <summary>Adds a pair, or changes the value if the key exists.</summary>
    public void Add(TKey key, TValue data) {
        if (ContainsKey(key)) {
            SetValue(key, data);
        } else {
            _keysList.Add(key);
            _valuesList.Add(data);
        }
    }

    public void Remove(TKey key) {
        if (IndexOf(key) is not (>= 0 and var index)) return;
        _keysList.RemoveAt(index);
        _valuesList.RemoveAt(index);
    }

    public bool ContainsKey(TKey key) => ConvertToDictionary().ContainsKey(key);
    public bool ContainsValue(TValue data) => ConvertToDictionary().ContainsValue(data);

    public void Clear() {
        _keysList.Clear();
        _valuesList.Clear();
    }

    /// <summary>Does nothing if the key is unknown.</summary>
    public void SetValue(TKey key, TValue data) {
        if (IndexOf(key) is >= 0 and var index) _valuesList[index] = data;
    }

    /// <summary>The stored key that equals this one.</summary>
    public TKey? GetKey(TKey key) => _keysList.Find(k => k.Equals(key));
    public TValue? GetValue(TKey key) => IndexOf(key) is >= 0 and var index ? _valuesList[index] : default;

    /// <summary>All pairs up to the first that is incomplete or repeats a key.</summary>
    public Dictionary<TKey, TValue> ConvertToDictionary() {
        var all = new Dictionary<TKey, TValue>();
        foreach (var (key, value) in this) if (!all.TryAdd(key, value)) break;
        if (all.Count < _keysList.Count)
            World.Current.Log.Error("KeysList.Count is not equal to ValuesList.Count. It shouldn't happen!");
        return all;
    }

    public IEnumerator<KeyValuePair<TKey, TValue>> GetEnumerator() {
        for (int i = 0; i < _keysList.Count && i < _valuesList.Count; i++)
            yield return new(_keysList[i], _valuesList[i]);
    }
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
