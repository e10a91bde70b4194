using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Tells the player who has felled whom.</summary>
public static class KillNotifications
{
    public static void KillOccured(ObjectActor killer, ObjectActor killed, ObjectActor[] assistants) =>
        Show(string.Format(Localization.Localize("kill_notice"), NameOf(killer), NameOf(killed)));

    public static void ShowLava() => Show(Localization.Localize("lava_notice"));

    static void Show(string text) => InGameUtils.GetInGameGUI()?.showKillInfo("", text, immediate: false);

    static string NameOf(ObjectActor actor) =>
        actor.IsHero() ? $"<color=#{TeamColours.Of(actor.gameTeam):x6}>{actor.objectName}</color>" : Localization.Localize($"unit_{actor.typeCategory}");
}
