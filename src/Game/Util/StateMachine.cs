namespace Bexa;

/// <summary>Stands for no state.</summary>
public enum GenericState { Empty }

/// <summary>
/// The change that a listener is told about. States are values of any enumeration: two are equal only if both
/// enumeration and value are.
/// </summary>
public struct StateObject(Enum? previousState, Enum? currentState, Enum? nextState) {
    public Enum? previousState = previousState, currentState = currentState, nextState = nextState;

    public StateObject(Enum? previousState, Enum? currentState)
        : this(previousState, currentState, GenericState.Empty) { }
    public StateObject(Enum? currentState) : this(GenericState.Empty, currentState) { }
}

public class StateMachineException(string message) : Exception {
    protected string message = message;
    public override string Message => message;
    public override string ToString() => "State Machine Exception: " + message;
}

/// <summary>
/// Holds a state, and calls listeners when it changes, when a certain state is entered, and when one is left.
/// </summary>
public class StateMachine {
    public delegate void StateChangeDelegate(StateObject stateObject);

    /// <summary>Never called.</summary>
    public event StateChangeDelegate? PreStateChange { add { } remove { } }
    /// <summary>Never called.</summary>
    public event StateChangeDelegate? PostStateChange { add { } remove { } }
    public event StateChangeDelegate? OnStateChange;

    readonly Dictionary<Enum, List<StateChangeDelegate>> exitStateListeners = [], enterStateListeners = [];
    readonly List<StateChangeDelegate> stateChangeListeners = [];

    /// <summary>Null before the first state is set.</summary>
    public Enum? currentState { get; private set; }
    public Enum previousState { get => field ?? GenericState.Empty; private set; }
    public StateObject stateObject => new(previousState, currentState);

    public bool IsInState(Enum state) => state.Equals(currentState);

    /// <summary>
    /// Calls the listeners even if the state stays the same. If one of them throws, the rest are not called.
    /// </summary>
    public void SetState(Enum state) {
        previousState = currentState!;
        Notify(exitStateListeners, previousState);
        currentState = state;
        Notify(stateChangeListeners);
        OnStateChange?.Invoke(stateObject);
        Notify(enterStateListeners, state);
    }

    void Notify(Dictionary<Enum, List<StateChangeDelegate>> listeners, Enum state) {
        if (listeners.TryGetValue(state, out var list)) Notify(list);
    }

    /// <summary>Calls the listeners in turn, including any that one of them adds.</summary>
    void Notify(List<StateChangeDelegate> listeners) {
        for (int i = 0; i < listeners.Count; i++) listeners[i](stateObject);
    }

    public void AddChangeStateListener(StateChangeDelegate stateChangeDelegate) =>
        Add(stateChangeListeners, Checked(stateChangeDelegate));
    public void RemoveChangeStateListener(StateChangeDelegate stateChangeDelegate) =>
        stateChangeListeners.Remove(Checked(stateChangeDelegate));

    public void AddEnterStateListener(Enum state, StateChangeDelegate stateChangeDelegate) =>
        Add(enterStateListeners, state, Checked(stateChangeDelegate));
    public void RemoveEnterStateListener(Enum state, StateChangeDelegate method) =>
        Remove(enterStateListeners, state, Checked(method, nameof(method)));
    public void AddExitStateListener(Enum state, StateChangeDelegate method) =>
        Add(exitStateListeners, state, Checked(method, nameof(method)));
    public void RemoveExitStateListener(Enum state, StateChangeDelegate stateChangeDelegate) =>
        Remove(exitStateListeners, state, Checked(stateChangeDelegate));

    static StateChangeDelegate Checked(StateChangeDelegate? listener, string name = "stateChangeDelegate") =>
        listener ?? throw new StateMachineException($"StateChangeDelegate '{name}' cannot be null.");

    static void Add(List<StateChangeDelegate> listeners, StateChangeDelegate listener) {
        if (!listeners.Contains(listener)) listeners.Add(listener);
    }

    static void Add(Dictionary<Enum, List<StateChangeDelegate>> listeners, Enum state, StateChangeDelegate listener) {
        if (!listeners.TryGetValue(state, out var list)) listeners.Add(state, list = []);
        Add(list, listener);
    }

    static void Remove(Dictionary<Enum, List<StateChangeDelegate>> listeners, Enum state,
        StateChangeDelegate listener) {
        if (listeners.TryGetValue(state, out var list)) list.Remove(listener);
    }
}
