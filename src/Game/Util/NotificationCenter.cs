/*
 * Lets code signal by name without a reference to the receiver, for events with zero to three
 * arguments. The centers keep no listeners themselves: adding and removing go to
 * NotificationInternal, and a broadcast asks it for the combined delegate and invokes that. They
 * share one table, so a name belongs to one signature at a time across all centers. Broadcasting
 * through a center whose types differ from those of the registered listeners throws.
 */
namespace Bexa;

/// <summary>
/// The exact delegate type serves as an event's signature. The generic ones aren't variant, so a
/// listener that takes an object does not match a broadcast of a string.
/// </summary>
public delegate void Callback();
public delegate void Callback<T>(T arg1);
public delegate void Callback<T, U>(T arg1, U arg2);
public delegate void Callback<T, U, V>(T arg1, U arg2, V arg3);

/// <summary>Named events without an argument. Senders and listeners need not know each other.</summary>
public static class NotificationCenter {
    public static void AddListener(string notificationID, Callback handler) =>
        NotificationInternal.Add(notificationID, handler);
    public static void RemoveListener(string notificationID, Callback handler) =>
        NotificationInternal.Remove(notificationID, handler);
    public static void Broadcast(string notificationID) => Broadcast(notificationID, NotificationInternal.DEFAULT_MODE);
    /// <summary>
    /// Without listeners Find returns null and nothing is called, unless the mode requires a
    /// listener; then it throws.
    /// </summary>
    public static void Broadcast(string notificationID, NotificationMode mode) =>
        NotificationInternal.Find<Callback>(notificationID, mode)?.Invoke();
}

/// <summary>Named events with one argument.</summary>
public static class NotificationCenter<T> {
    public static void AddListener(string notificationID, Callback<T> handler) =>
        NotificationInternal.Add(notificationID, handler);
    public static void RemoveListener(string notificationID, Callback<T> handler) =>
        NotificationInternal.Remove(notificationID, handler);
    public static void Broadcast(string notificationID, T arg1) =>
        Broadcast(notificationID, arg1, NotificationInternal.DEFAULT_MODE);
    /// <summary>
    /// Delegates are immutable, so a listener that adds or removes listeners while it is called
    /// changes the next broadcast, not this one. An exception from one listener keeps the later
    /// ones from being called.
    /// </summary>
    public static void Broadcast(string notificationID, T arg1, NotificationMode mode) =>
        NotificationInternal.Find<Callback<T>>(notificationID, mode)?.Invoke(arg1);
}

/// <summary>Named events with two arguments.</summary>
public static class NotificationCenter<T, U> {
    public static void AddListener(string notificationID, Callback<T, U> handler) =>
        NotificationInternal.Add(notificationID, handler);
    public static void RemoveListener(string notificationID, Callback<T, U> handler) =>
        NotificationInternal.Remove(notificationID, handler);
    public static void Broadcast(string notificationID, T arg1, U arg2) =>
        Broadcast(notificationID, arg1, arg2, NotificationInternal.DEFAULT_MODE);
    public static void Broadcast(string notificationID, T arg1, U arg2, NotificationMode mode) =>
        NotificationInternal.Find<Callback<T, U>>(notificationID, mode)?.Invoke(arg1, arg2);
}

/// <summary>Named events with three arguments.</summary>
public static class NotificationCenter<T, U, V> {
    public static void AddListener(string notificationID, Callback<T, U, V> handler) =>
        NotificationInternal.Add(notificationID, handler);
    public static void RemoveListener(string notificationID, Callback<T, U, V> handler) =>
        NotificationInternal.Remove(notificationID, handler);
    public static void Broadcast(string notificationID, T arg1, U arg2, V arg3) =>
        Broadcast(notificationID, arg1, arg2, arg3, NotificationInternal.DEFAULT_MODE);
    public static void Broadcast(string notificationID, T arg1, U arg2, V arg3, NotificationMode mode) =>
        NotificationInternal.Find<Callback<T, U, V>>(notificationID, mode)?.Invoke(arg1, arg2, arg3);
}
