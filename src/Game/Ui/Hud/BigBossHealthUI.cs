using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>How the big boss does, below the clock, in the colour of the side that he fights for.</summary>
public sealed class BigBossHealthUI : Row
{
    readonly Bar healthProgress;
    HeroInfo? shown;

    public BigBossHealthUI()
    {
        (Dock, Position, Gap, Along, PassesPointer) = (Dock.TopCentre, new(-14, -55), 4, Align.Centre, true);
        Children = [new Image(Pictures.Find("boss")) { Size = new(28) }, new Bar { Size = new(170, 12) }.As(out healthProgress)];
        SetActive(false);
    }

    public void Refresh()
    {
        var boss = ArenaMap.Singleton != null && ArenaMap.GetBigBossManager() is { IsBossSpawned: true } manager ? manager.info : null;
        SetActive(boss is not null);
        if (boss is null)
            return;
        healthProgress.Value = boss.health / boss.maxHealth;
        if (shown == boss)
            return;
        shown = boss;
        healthProgress.Colour = InGameUtils.GetHealthbarColor(boss.gameTeam, own: false);
        SoundManager.PlayOneOf("boss_comes");
        KillNotifications.Show(SideColours.IsFriend(boss.gameTeam) ? "boss_notice_friend" : "boss_notice_foe");
    }
}
