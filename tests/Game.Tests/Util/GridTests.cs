/*
 * Checks the whole-number vectors, the loops over ranges of cells, the resizable matrices and the
 * vector indexing of arrays. Expected values are mostly compared as text, so the format of
 * ToString is tested along the way. The vectors and matrices are changed in place, which makes the
 * order of the lines in a test matter. Ranges share one rule: the lower corner is included and the
 * upper one is not.
 */
using Bexa;

namespace OrvoFootball.Tests;

public class GridTests {
    [Fact]
    public void Vector2iCalculatesWithWholeNumbers() {
        Vector2i a = new(3, 4);
        Vector2i b = new(7, -7);
        Assert.Equal((25f, 5f, 5f, -7),
            (a.sqrMagnitude, Vector2i.Magnitude(a), Vector2i.Distance(new(1, 1), new(-2, 5)), Vector2i.Dot(a, b)));
        // Division rounds toward zero, so -7 / 2 is -3 and not -4.
        Assert.Equal("(3, -3) (10, -3) (-3, -4) (6, 8)", string.Join(' ', b / 2, a + b, -a, 2 * a));
        Assert.Equal("(3, -7) (7, 4) (21, -28)",
            string.Join(' ', Vector2i.Min(a, b), Vector2i.Max(a, b), Vector2i.Scale(a, b)));
        // The casts cut off the fraction, so -1.9 becomes -1, and the cast from Vector3 drops z.
        Assert.Equal("(1, -1) (1, -1)",
            string.Join(' ', (Vector2i)new Vector2(1.9f, -1.9f), (Vector2i)new Vector3(1.9f, -1.9f, 5)));
        Assert.Equal((new Vector2(3, 4), new Vector3(3, 4, 0)), ((Vector2)a, (Vector3)a));
        Assert.Equal((196, true, false), (a.GetHashCode(), a == new Vector2i(3, 4), a.Equals("(3, 4)")));
        // A clockwise turn maps (x, y) to (y, -x) and changes the vector itself; the opposite turn
        // restores it.
        a.RotateCW();
        Assert.Equal(new(4, -3), a);
        a.RotateCCW();
        a[Vector2i.X_INDEX] = 8;
        Assert.Equal((new(8, 4), 4), (a, a[1]));
        Assert.Equal("Invalid Vector2i index!", Assert.Throws<IndexOutOfRangeException>(() => a[2]).Message);
        Assert.Equal("Invalid Vector2i index!", Assert.Throws<IndexOutOfRangeException>(() => a[-1] = 0).Message);
    }

    [Fact]
    public void Vector3iCalculatesWithWholeNumbers() {
        Vector3i a = new(1, 2, 2);
        Vector3i b = new(3, -5, 7);
        // The length is the root of 1 + 4 + 4, and the dot product is 3 - 10 + 14.
        Assert.Equal((3f, 9f, 3f, 7),
            (a.magnitude, Vector3i.SqrMagnitude(a), Vector3i.Distance(a, default), Vector3i.Dot(a, b)));
        Assert.Equal("(24, -1, -11) (1, -2, 3)", string.Join(' ', Vector3i.Cross(a, b), b / 2));
        Assert.Equal("(1, -1, 0) (1, 2, 0)",
            string.Join(' ', (Vector3i)new Vector3(1.9f, -1.9f, 0.9f), new Vector3i(1, 2)));
        // Shifts bind tighter than ^, so this is 1 ^ 8 ^ 0 = 9.
        Assert.Equal(a.x ^ a.y << 2 ^ a.z >> 2, a.GetHashCode());
        (int Axis, Vector3i Turned)[] turns = [(0, new(3, -7, -5)), (1, new(7, -5, -3)), (2, new(5, 3, 7)), (3, b)];
        // Turning about axis 0 maps (x, y, z) to (x, -z, y), about axis 1 to (z, y, -x) and about
        // axis 2 to (-y, x, z). Any other axis, such as 3, leaves the vector as it is and doesn't
        // throw.
        foreach (var (axis, turned) in Cases.Of(turns)) {
            var now = b;
            now.RotateCW(axis);
            Assert.Equal(turned, now);
            now.RotateCCW(axis);
            Assert.Equal(b, now);
        }
        Assert.Equal("Invalid Vector3i index!", Assert.Throws<IndexOutOfRangeException>(() => a[3]).Message);
        foreach (var order in Enum.GetValues<LoopOrder>()) {
            // GetCoord tells which axis stands at place i of an order. The letters it picks must
            // spell the name of the enum value, so renaming a value breaks this check.
            var axes = Enumerable.Range(0, 3).Select(i => "XYZ"[Vector3i.GetCoord(order, i)]);
            Assert.Equal($"{order}", string.Concat(axes));
        }
        Assert.Throws<IndexOutOfRangeException>(() => Vector3i.GetCoord((LoopOrder)6, 0));
    }

    [Fact]
    public void RectLoopAndCubeLoopVisitEachPlaceBetweenTwoCorners() {
        var seen = new List<object>();
        // The last coordinate runs fastest. The range up to (2, 2) has four places, and the one up
        // to (2, 0) has none, because its height is 0. The cube covers z = 1 and 2 only.
        Vector2i.RectLoop(default, new(2, 2), v => seen.Add(v));
        Vector2i.RectLoop(default, new(2, 0), v => seen.Add(v));
        Vector3i.CubeLoop(new(0, 0, 1), new(1, 2, 3), v => seen.Add(v));
        Assert.Equal("(0, 0) (0, 1) (1, 0) (1, 1) (0, 0, 1) (0, 0, 2) (0, 1, 1) (0, 1, 2)", string.Join(' ', seen));
        Assert.Equal("body",
            Assert.Throws<ArgumentNullException>(() => Vector2i.RectLoop(default, Vector2i.one, null!)).ParamName);
        Assert.Equal("body",
            Assert.Throws<ArgumentNullException>(() => Vector3i.CubeLoop(default, Vector3i.one, null!)).ParamName);
        Assert.True(Vector2i.one.IsWithinBounds(Vector2i.zero, new(2, 2))
            && !new Vector2i(2, 0).IsWithinBounds(Vector2i.zero, new(2, 2)));
        Assert.True(Vector3i.one.IsWithinBounds(Vector3i.one, new(2, 2, 2))
            && !new Vector3i(1, 1, 2).IsWithinBounds(Vector3i.zero, new(2, 2, 2)));
    }

    [Fact]
    public void ADataMatrixKeepsItsCellsInOrderWhenItIsResized() {
        var grid = new DataMatrix2<int>(new(3, 2), 0);
        // Cells are numbered along x first: the index is x + y * width, so (2, 1) in a grid of
        // width 3 is 5.
        for (int i = 0; i < grid.Count; i++) grid[grid.IndexToPosition(i)] = i;
        Assert.Equal((5, 5, new Vector2i(2, 1)),
            (grid[2, 1], grid.PositionToIndex(new(2, 1)), grid.IndexToPosition(5)));
        // Resizing keeps the numbering and not the positions. With the width now 2, cell (0, 1)
        // has index 2 and holds 2, where it held 3 before.
        grid.Resize(new(2, 3), 9);
        Assert.Equal((2, 6, 3), (grid[0, 1], grid.Count, grid.Size.y));
        // The two cells beyond the old six are filled with the given value, 9.
        grid.Resize(new(2, 4), 9);
        Assert.Equal([0, 1, 2, 3, 4, 5, 9, 9], grid);
        // Both failures must leave the grid as it was, with eight cells.
        Assert.ThrowsAny<ArgumentException>(() => grid.Resize(new(-1, 4), 9));
        Assert.ThrowsAny<ArgumentException>(() => grid[0, 4] = 1);
        Assert.Equal((8, true), (grid.Count, grid.Contains(9)));
        grid.Resize(Vector2i.one, 9);
        Assert.Equal([0], grid);
        // Clearing also resets the size to zero.
        grid.Clear();
        Assert.Equal((0, Vector2i.zero), (grid.Count, grid.Size));

        var cube = new DataMatrix3<string>(new(2, 3, 4), "");
        // Each cell stores its own position as text, so a mix-up of the axes shows when a cell is
        // read by its coordinates.
        for (int i = 0; i < cube.Count; i++) cube[cube.IndexToPosition(i)] = $"{cube.IndexToPosition(i)}";
        Assert.Equal((24, "(1, 2, 3)", "(1, 2, 3)"), (cube.Count, cube[1, 2, 3], cube.Last()));
    }

    [Fact]
    public void ArrayElementsCanBeReadAndWrittenWithAVectorAsTheIndex() {
        int[,] flat = new int[2, 3];
        int[][] rows = [new int[2], new int[3]];
        int[,,] deep = new int[2, 3, 4];
        int[][][] boxes = [[[0, 0]]];
        flat.SetValue(1, new Vector2i(1, 2));
        // x selects the row and y the element in it. Row 0 has only two elements, so swapping them
        // would fail.
        rows.SetValue(2, new Vector2i(1, 2));
        deep.SetValue(3, new Vector3i(1, 2, 3));
        boxes.SetValue(4, new Vector3i(0, 0, 1));
        Assert.Equal((1, 2, 3, 4),
            (flat[1, 2], rows.GetValue(new Vector2i(1, 2)), deep.GetValue(new Vector3i(1, 2, 3)), boxes[0][0][1]));
        Assert.Equal((new Vector2i(2, 3), new Vector3i(2, 3, 4)), (flat.GetSize(), deep.GetSize()));
        Assert.Throws<IndexOutOfRangeException>(() => flat.GetValue(new Vector2i(0, 3)));
        // An extension method can be called on null. The helpers check for this themselves and
        // name the parameter.
        Assert.Equal("array", Assert.Throws<ArgumentNullException>(() => ((int[,])null!).GetSize()).ParamName);
        Assert.Equal("array",
            Assert.Throws<ArgumentNullException>(() => ((int[][])null!).GetValue(Vector2i.zero)).ParamName);
    }
}
