namespace Bexa;

public static class DictionaryExtensions {
    /// <summary>Sets the value of a key. An existing pair is removed and added again.</summary>
    public static void Update<K, V>(this IDictionary<K, V> source, K key, V value) {
        source.Remove(key);
        source.Add(key, value);
    }
}
