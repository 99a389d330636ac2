namespace OrvoFootball;

public static class OrvoFootballNotificationIDs {
    public const string updateQuater = "updateQuater";
    public const string setupPlayBegin = "setupPlayBegin";
    public const string timeoutCalled = "timeoutCalled";
    public const string hideGameSetupWindows = "hideGameSetupWindows";
}
