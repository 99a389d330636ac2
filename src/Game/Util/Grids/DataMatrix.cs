using System.Collections;
using System.Runtime.InteropServices;

namespace Bexa;

/// <summary>The cells of a grid of two or three dimensions, in one list.</summary>
public abstract class DataMatrix<T> : IEnumerable<T> {
    protected readonly List<T> rawData = [];

    public bool IsReadOnly => false;
    public bool Contains(T item) => rawData.Contains(item);
    public IEnumerator<T> GetEnumerator() => rawData.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>Removes cells from the end, or adds new ones there.</summary>
    private protected void Resize(int count, T padding) {
        int before = rawData.Count;
        CollectionsMarshal.SetCount(rawData, count);
        if (count > before) CollectionsMarshal.AsSpan(rawData)[before..].Fill(padding);
    }
}
