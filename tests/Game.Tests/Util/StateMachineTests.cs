using Bexa;

namespace OrvoFootball.Tests;

public class StateMachineTests {
    enum Light { Red, Green }
    enum Door { Open, Shut }

    readonly StateMachine machine = new();
    readonly List<string> heard = [];

    StateMachine.StateChangeDelegate Note(string who) =>
        s => heard.Add($"{who} {s.previousState}>{s.currentState}>{s.nextState}");

    string TakeNotes() {
        string all = string.Join(", ", heard);
        heard.Clear();
        return all;
    }

    [Fact]
    public void AStateChangeCallsExitListenersThenChangeListenersThenEnterListeners() {
        machine.PreStateChange += Note("never");
        machine.PostStateChange += Note("never");
        machine.OnStateChange += Note("event");
        machine.AddEnterStateListener(Light.Green, Note("enter"));
        machine.AddExitStateListener(GenericState.Empty, Note("first"));
        machine.AddExitStateListener(Light.Red, Note("exit"));
        machine.AddChangeStateListener(Note("change"));
        Assert.False(machine.IsInState(Light.Red));

        machine.SetState(Light.Red);
        Assert.Equal("first Empty>>Empty, change Empty>Red>Empty, event Empty>Red>Empty", TakeNotes());
        Assert.Equal(GenericState.Empty, machine.previousState);
        machine.SetState(Light.Green);
        Assert.Equal("exit Red>Red>Empty, change Red>Green>Empty, event Red>Green>Empty, enter Red>Green>Empty",
            TakeNotes());
        machine.SetState(Light.Green);
        Assert.Equal("change Green>Green>Empty, event Green>Green>Empty, enter Green>Green>Empty", TakeNotes());
        Assert.Equal((true, false, false),
            (machine.IsInState(Light.Green), machine.IsInState(Door.Shut), machine.IsInState(Light.Red)));
    }

    /// <summary>A listener that is added during a change is still called in that change.</summary>
    [Fact]
    public void AListenerAddedTwiceIsCalledOnceAndARemovedListenerIsNotCalled() {
        var late = Note("late");
        void Listen(StateObject s) {
            heard.Add("once");
            machine.AddChangeStateListener(late);
        }
        machine.AddChangeStateListener(Listen);
        machine.AddChangeStateListener(Listen);
        machine.AddEnterStateListener(Door.Open, Listen);
        machine.AddEnterStateListener(Door.Shut, Listen);
        machine.SetState(Door.Open);
        Assert.Equal("once, late Empty>Open>Empty, once", TakeNotes());

        machine.RemoveChangeStateListener(Listen);
        machine.RemoveChangeStateListener(late);
        machine.RemoveEnterStateListener(Door.Open, Listen);
        machine.RemoveEnterStateListener(Light.Red, Listen);
        machine.RemoveExitStateListener(Light.Red, Listen);
        machine.SetState(Door.Open);
        Assert.Equal("", TakeNotes());
    }

    [Fact]
    public void ANullListenerIsRefusedWithTheNameOfTheParameter() {
        void Fails(Action what, string name) {
            var failure = Assert.Throws<StateMachineException>(what);
            Assert.Equal($"StateChangeDelegate '{name}' cannot be null.", failure.Message);
            Assert.Equal("State Machine Exception: " + failure.Message, failure.ToString());
        }
        Fails(() => machine.AddChangeStateListener(null!), "stateChangeDelegate");
        Fails(() => machine.RemoveChangeStateListener(null!), "stateChangeDelegate");
        Fails(() => machine.AddEnterStateListener(Light.Red, null!), "stateChangeDelegate");
        Fails(() => machine.RemoveEnterStateListener(Light.Red, null!), "method");
        Fails(() => machine.AddExitStateListener(Light.Red, null!), "method");
        Fails(() => machine.RemoveExitStateListener(Light.Red, null!), "stateChangeDelegate");
    }

    [Fact]
    public void AStateMachineKeepsItsNewStateEvenIfAListenerThrows() {
        machine.AddChangeStateListener(_ => throw new InvalidOperationException());
        machine.AddEnterStateListener(Light.Green, Note("enter"));
        Assert.Throws<InvalidOperationException>(() => machine.SetState(Light.Green));
        Assert.Equal((true, ""), (machine.IsInState(Light.Green), TakeNotes()));
    }
}
