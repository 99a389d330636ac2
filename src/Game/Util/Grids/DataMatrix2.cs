namespace Bexa;

public interface IDataMatrix2<T> : IEnumerable<T> {
    int Count { get; }
    Vector2i Size { get; }
    bool IsReadOnly { get; }
    T this[int x, int y] { get; set; }
    T this[Vector2i index] { get; set; }
    Vector2i IndexToPosition(int index);
    int PositionToIndex(Vector2i position);
    void Resize(Vector2i newSize, T padding);
    void Clear();
    bool Contains(T item);
}

/// <summary>A two-dimensional grid, stored row by row.</summary>
public class DataMatrix2<T> : DataMatrix<T>, IDataMatrix2<T> {
    public DataMatrix2() { }
    public DataMatrix2(Vector2i size, T padding) => Resize(size, padding);

    public Vector2i Size { get; private set; }
    public int Count => CountOf(Size);
    static int CountOf(Vector2i size) => size.x * size.y;

    public T this[int x, int y] { get => this[new(x, y)]; set => this[new(x, y)] = value; }
    public T this[Vector2i index] {
        get => rawData[PositionToIndex(index)];
        set => rawData[PositionToIndex(index)] = value;
    }

    public int PositionToIndex(Vector2i position) => position.x + position.y * Size.x;
    public Vector2i IndexToPosition(int index) => new(index % Size.x, index / Size.x % Size.y);

    /// <summary>
    /// The cells keep their order in the list, so a new width moves them to other places in the grid.
    /// </summary>
    public void Resize(Vector2i newSize, T padding) {
        Resize(CountOf(newSize), padding);
        Size = newSize;
    }

    public void Clear() => Resize(Vector2i.zero, default!);
}
