namespace Ruckus.Game;

/// <summary>Tells the player who has felled whom.</summary>
public static class KillNotifications
{
    public static void KillOccured(ObjectActor killer, ObjectActor killed, ObjectActor[] assistants) => InGameUtils.GetInGameGUI()?.KillFeed.Add(killer, killed);

    public static void ShowLava() => InGameUtils.GetInGameGUI()?.showKillInfo("", Localization.Localize("lava_notice"), immediate: false);
}
