using Bexa;

namespace OrvoFootball.Tests;

public sealed class NotificationTests : IDisposable {
    readonly World world = Scenes.Headless();
    readonly List<string> heard = [];

    public void Dispose() => world.Dispose();

    void A() => heard.Add("a");
    void B() => heard.Add("b");
    void Key(int key) => heard.Add($"key {key}");

    string TakeNotes() {
        string all = string.Join(" ", heard);
        heard.Clear();
        return all;
    }

    [Fact]
    public void ListenersAreCalledInTheOrderTheyWereAddedAndTwiceIfAddedTwice() {
        NotificationCenter.Broadcast("x");
        NotificationCenter.AddListener("x", A);
        NotificationCenter.AddListener("x", B);
        NotificationCenter.AddListener("x", A);
        NotificationCenter.Broadcast("x", NotificationMode.REQUIRE_LISTENER);
        NotificationCenter.Broadcast("X");
        Assert.Equal("a b a", TakeNotes());
        NotificationCenter.RemoveListener("x", A);
        NotificationCenter.RemoveListener("x", Nobody);
        NotificationCenter.Broadcast("x");
        Assert.Equal("a b", TakeNotes());

        void Nobody() { }
    }

    [Fact]
    public void AListenerCanRemoveItselfWhileItIsCalled() {
        void Once() {
            heard.Add("once");
            NotificationCenter<int, string>.RemoveListener("x", Two);
        }
        void Two(int a, string b) {
            heard.Add($"{a}{b}");
            Once();
        }
        NotificationCenter<int, string>.AddListener("x", Two);
        NotificationCenter<int, string>.AddListener("x", (a, b) => heard.Add("last"));
        NotificationCenter<int, string>.Broadcast("x", 1, "!");
        Assert.Equal("1! once last", TakeNotes());
        NotificationCenter<int, string>.Broadcast("x", 1, "!");
        Assert.Equal("last", TakeNotes());
    }

    /// <summary>After a failed call, the earlier listeners are still called.</summary>
    [Fact]
    public void AddingAListenerOrBroadcastingWithTheWrongParameterTypeThrowsAnException() {
        NotificationCenter<int>.AddListener(NotificationIDs.keyDown, Key);
        Fails<NotificationInternal.ListenerException>(() => NotificationCenter.AddListener("KeyDown", A),
            "Attempting to add listener with inconsistent signature for event type KeyDown. "
            + "Current listeners have type Callback<Int32> and listener being added has type Callback");
        Fails<NotificationInternal.ListenerException>(() => NotificationCenter.RemoveListener("KeyDown", A),
            "Attempting to remove listener with inconsistent signature for event type KeyDown. "
            + "Current listeners have type Callback<Int32> and listener being removed has type Callback");
        Fails<NotificationInternal.BroadcastException>(() => NotificationCenter.Broadcast("KeyDown"),
            "Broadcasting message KeyDown but listeners have a different signature than the broadcaster.");
        Fails<NotificationInternal.BroadcastException>(() => NotificationCenter<long>.Broadcast("KeyDown", 1),
            "Broadcasting message KeyDown but listeners have a different signature than the broadcaster.");
        NotificationCenter<int>.Broadcast("KeyDown", 5);
        Assert.Equal("key 5", TakeNotes());

        NotificationCenter<int>.RemoveListener("KeyDown", Key);
        Fails<NotificationInternal.ListenerException>(() => NotificationCenter<int>.RemoveListener("KeyDown", Key),
            "Attempting to remove listener for type KeyDown but Notification doesn't know about this event ID.");
        Fails<NotificationInternal.BroadcastException>(
            () => NotificationCenter<int>.Broadcast("KeyDown", 5, NotificationMode.REQUIRE_LISTENER),
            "Broadcasting message KeyDown but no listener found.");
        NotificationCenter.AddListener("KeyDown", A);
    }

    void Fails<T>(Action what, string message) where T : Exception {
        Assert.Equal(message, Assert.Throws<T>(what).Message);
        Assert.Equal(message, world.Log.Lines[^1]);
    }
}
