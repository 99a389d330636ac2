namespace Bexa;

public interface IDataMatrix3<T> : IEnumerable<T> {
    int Count { get; }
    Vector3i Size { get; }
    bool IsReadOnly { get; }
    T this[int x, int y, int z] { get; set; }
    T this[Vector3i index] { get; set; }
    Vector3i IndexToPosition(int index);
    int PositionToIndex(Vector3i position);
    void Resize(Vector3i newSize, T padding);
    void Clear();
    bool Contains(T item);
}

/// <summary>A three-dimensional grid, stored row by row and layer by layer.</summary>
public class DataMatrix3<T> : DataMatrix<T>, IDataMatrix3<T> {
    public DataMatrix3() { }
    public DataMatrix3(Vector3i size, T padding) => Resize(size, padding);

    public Vector3i Size { get; private set; }
    public int Count => CountOf(Size);
    static int CountOf(Vector3i size) => size.x * size.y * size.z;

    public T this[int x, int y, int z] { get => this[new(x, y, z)]; set => this[new(x, y, z)] = value; }
    public T this[Vector3i index] {
        get => rawData[PositionToIndex(index)];
        set => rawData[PositionToIndex(index)] = value;
    }

    public int PositionToIndex(Vector3i position) => position.x + position.y * Size.x + position.z * Size.x * Size.y;
    public Vector3i IndexToPosition(int index) =>
        new(index % Size.x, index / Size.x % Size.y, index / (Size.x * Size.y));

    /// <summary>
    /// The cells keep their order in the list, so a new width or height moves them to other places in the grid.
    /// </summary>
    public void Resize(Vector3i newSize, T padding) {
        Resize(CountOf(newSize), padding);
        Size = newSize;
    }

    public void Clear() => Resize(Vector3i.zero, default!);
}
