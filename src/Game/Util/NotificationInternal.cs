/*
 * Keeps one combined delegate per event name and guards its type on behalf of the notification
 * centers. Add and Remove first run a check that throws on a mismatch, then replace the table
 * entry; Remove finally drops an entry that has become empty. Find checks the mode, looks the name
 * up and casts the delegate to the type the sender expects.
 */
namespace Bexa;

/// <summary>Whether it is an error to send a notification without listeners.</summary>
public enum NotificationMode { DONT_REQUIRE_LISTENER, REQUIRE_LISTENER }

/// <summary>The table of listeners that all notification centers of a world share.</summary>
public static class NotificationInternal {
    public const NotificationMode DEFAULT_MODE = NotificationMode.DONT_REQUIRE_LISTENER;

    sealed class Statics { public readonly Dictionary<string, Delegate?> eventTable = []; }
    static Dictionary<string, Delegate?> eventTable => Shared<Statics>.Value.eventTable;

    /// <summary>
    /// The message passes through LogAndReturn on its way to the base constructor, so creating the
    /// exception writes the log entry, even if it is caught later.
    /// </summary>
    public class BroadcastException(string message) : Exception(LogAndReturn(message));
    public class ListenerException(string message) : Exception(LogAndReturn(message));

    static string LogAndReturn(string message) {
        World.Current.Log.Info(message);
        return message;
    }

    internal static void Add(string notificationID, Delegate handler) {
        OnListenerAdding(notificationID, handler);
        // OnListenerAdding has put the key in place, so reading it here can't fail. Combining null
        // with a handler gives that handler; adding the same handler twice makes it run twice per
        // broadcast.
        eventTable[notificationID] = Delegate.Combine(eventTable[notificationID], handler);
    }

    internal static void Remove(string notificationID, Delegate handler) {
        OnListenerRemoving(notificationID, handler);
        // Takes out the last occurrence of an equal handler, or changes nothing if there is none.
        // The result is null once no listener is left.
        eventTable[notificationID] = Delegate.Remove(eventTable[notificationID], handler);
        OnListenerRemoved(notificationID);
    }

    /// <summary>The listeners to call; null if nobody has registered.</summary>
    internal static T? Find<T>(string notificationID, NotificationMode mode) where T : Delegate {
        OnBroadcasting(notificationID, mode);
        if (!eventTable.TryGetValue(notificationID, out var listeners)) return null;
        return listeners as T ?? throw CreateBroadcastSignatureException(notificationID);
    }

    public static void OnListenerAdding(string notificationID, Delegate listenerBeingAdded) {
        eventTable.TryAdd(notificationID, null);
        // A new name has a null entry and accepts any signature. After that the types must be
        // equal, since Delegate.Combine throws on mixed ones.
        if (eventTable[notificationID] is { } current && current.GetType() != listenerBeingAdded.GetType()) {
            throw new ListenerException(
                $"Attempting to add listener with inconsistent signature for event type {notificationID}. "
                + $"Current listeners have type {TypeNameOf(current)} "
                + $"and listener being added has type {TypeNameOf(listenerBeingAdded)}");
        }
    }

    public static void OnListenerRemoving(string notificationID, Delegate listenerBeingRemoved) {
        if (!eventTable.TryGetValue(notificationID, out var current)) {
            throw new ListenerException($"Attempting to remove listener for type {notificationID} "
                + "but Notification doesn't know about this event ID.");
        }
        if (current is null) {
            throw new ListenerException(
                $"Attempting to remove listener with for event type {notificationID} but current listener is null.");
        }
        if (current.GetType() != listenerBeingRemoved.GetType()) {
            throw new ListenerException(
                $"Attempting to remove listener with inconsistent signature for event type {notificationID}. "
                + $"Current listeners have type {TypeNameOf(current)} "
                + $"and listener being removed has type {TypeNameOf(listenerBeingRemoved)}");
        }
    }

    public static void OnListenerRemoved(string notificationID) {
        // An emptied name loses its key, so OnBroadcasting and Find see it as having no listeners,
        // and its next listener may have another signature.
        if (eventTable.TryGetValue(notificationID, out var current) && current is null)
            eventTable.Remove(notificationID);
    }

    public static void OnBroadcasting(string notificationID, NotificationMode mode) {
        if (mode == NotificationMode.REQUIRE_LISTENER && !eventTable.ContainsKey(notificationID))
            throw new BroadcastException($"Broadcasting message {notificationID} but no listener found.");
    }

    public static BroadcastException CreateBroadcastSignatureException(string notificationID) =>
        new($"Broadcasting message {notificationID} but listeners have a different signature than the broadcaster.");

    /// <summary>A listener's type as it is written in code, such as Callback&lt;Player&gt;.</summary>
    static string TypeNameOf(Delegate handler) {
        var type = handler.GetType();
        // Type.Name of a generic delegate shows only the number of its type arguments, so they are
        // listed here: an int and a string appear as Int32, String.
        return type.IsGenericType
            ? $"Callback<{string.Join(", ", type.GetGenericArguments().Select(t => t.Name))}>"
            : type.Name;
    }
}
