using Bexa;

namespace OrvoFootball.Tests;

public class UtilityTests {
    [Theory]
    [InlineData(" 42 ", 42), InlineData("-7", -7)]
    [InlineData("4x", 0), InlineData("99999999999", 0), InlineData(null, 0)]
    public void ToIntReadsAWholeNumberAndGivesZeroForOtherTexts(string? text, int number) =>
        Assert.Equal(number, text.ToInt());

    /// <summary>"table" ends with "le", and here "le" also ends with "table".</summary>
    [Theory]
    [InlineData("le", "table", true), InlineData("table", "le", true)]
    [InlineData("la", "table", false), InlineData("", "x", true)]
    public void StartsWithAndEndsWithGiveTheSameResultWhenTheTwoTextsAreSwapped(string a, string b, bool holds) {
        Assert.Equal(holds, StringExtensions.EndsWith(a, b));
        Assert.Equal(holds, StringExtensions.StartsWith(string.Concat(a.Reverse()), string.Concat(b.Reverse())));
    }

    [Fact]
    public void TextHelpersForComparingCleaningAndCapitalizingAcceptNull() {
        Assert.Equal((true, false, false), ("QB".IsEqual("QB"), "QB".IsEqual("qb"), "QB".IsEqual(null)));
        Assert.Equal(("abc", "ab", "a b"),
            (" a\tb\r\nc ".RemoveWhitespace(), "xaybx".RemoveCharactersInString("xy"),
                "a b".RemoveCharactersInString(null)));
        Assert.Equal(("A", "", null, "Über"),
            ("a".UppercaseFirst(), "".UppercaseFirst(), ((string?)null).UppercaseFirst(), "über".UppercaseFirst()));
        Assert.Equal((true, true), ("   ".IsEmptyOrWhiteSpaceOrNull(), ((string?)null).IsEmptyOrWhiteSpaceOrNull()));
        Assert.Equal((false, true), ("   ".IsNullOrEmpty(), "".IsNullOrEmpty()));
        using var world = Workshop.New();
        world.RunUntil(() => world.Clock.Frames == 75, 9);
        Assert.Equal("[001.250] Snap", "Snap".WithTimestamp());
        Assert.Equal("ab", Bexa.Utility.BuildString("a", "", "b"));
    }

    [Fact]
    public void ArrayElementsAreInsertedAndRemovedAtTheGivenIndex() {
        int[] all = [1, 2, 3];
        Assert.Equal([2, 3], all.RemoveAt(0));
        ArrayExtensions.InsertAfter(ref all, 2, 4);
        ArrayExtensions.InsertAfter(ref all, -1, 0);
        ArrayExtensions.InsertAfter(ref all, 0, 9);
        ArrayExtensions.RemoveAt(ref all, 3);
        Assert.Equal([0, 9, 1, 3, 4], all);
        Assert.Equal((true, false, false, false),
            (all.InRange(4), all.InRange(5), all.InRange(-1), ((int[]?)null).InRange(0)));
    }

    [Fact]
    public void PickRandomAndShuffleGiveEachElementTheSameChance() {
        using var world = Workshop.New();
        Assert.Equal((0, null), (Array.Empty<int>().PickRandom(), ((string[]?)null).PickRandom()));
        int[] picked = new int[3];
        int[] firsts = new int[3];
        int[] one = [7];
        for (int i = 0; i < 3000; i++) {
            int[] all = [0, 1, 2];
            picked[all.PickRandom()]++;
            all.Shuffle();
            firsts[all[0]]++;
            Assert.Equal(3, all.Sum());
        }
        one.Shuffle();
        Assert.Equal([7], one);
        Assert.All(picked.Concat(firsts), times => Assert.InRange(times, 900, 1100));
    }

    [Theory]
    [InlineData(0, 1e-300, 0.1, false), InlineData(1, 1.05, 0.1, true), InlineData(0, 0, 0, true)]
    [InlineData(1, -1, 0.5, false), InlineData(3, 3, 0, true)]
    public void NearlyEqualAllowsALargerDifferenceBetweenLargerNumbers(double a, double b, double epsilon,
        bool holds) =>
        Assert.Equal(holds, Bexa.Math.NearlyEqual(a, b, epsilon));

    [Fact]
    public void ActiveCamerasAreSortedByDepth() {
        using var world = Workshop.With(scene => {
            foreach (float depth in (float[])[2, -1, 0, 9]) scene.Add(new Camera { depth = depth, isOn = depth < 9 });
        });
        Assert.Equal([-1f, 0, 2], Bexa.Utility.GetAllCameraDepthSorted().Select(camera => camera.depth));
        int Compare(float a, float b) => Bexa.Utility.CameraCompareDepth(new() { depth = a }, new() { depth = b });
        Assert.Equal((0, 2, -1), (Compare(1.5f, 1), Compare(2.5f, 1), Compare(0, 0.6f)));
    }
}
