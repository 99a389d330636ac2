namespace Bexa;

public static class DictionaryExtensions {
    /// <summary>Enters the pair anew, whether the key was there or not.</summary>
    public static void Update<K, V>(this IDictionary<K, V> source, K key, V value) {
        source.Remove(key);
        source.Add(key, value);
    }
}
