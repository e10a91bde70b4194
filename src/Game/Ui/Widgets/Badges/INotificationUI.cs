namespace Ruckus.Game;

/// <summary>Something on the screen that knows how much news there is, pressing and other.</summary>
public interface INotificationUI
{
    /// <summary>Counts anew, perhaps after asking somebody, and answers as often as <see cref="NotifsCount"/> says.</summary>
    void RefreshNotifs(Action<INotificationUI>? refreshed);
    int GetTotalNotifs { get; }
    int GetPriorityNotifs { get; }
    int GetLowPriorityNotifs { get; }
    bool HasPriorityNotifs { get; }
    bool HasLowPriorityNotifs { get; }
    bool HasNotifs { get; }
    string GetMessage { get; }
    void ShowNotifs();
    void HideNotifs();
    int NotifsCount { get; }
}
