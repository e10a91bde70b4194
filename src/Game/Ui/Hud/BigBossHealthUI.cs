using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>How the big boss does, below the clock, in the colour of the side that he fights for.</summary>
public sealed class BigBossHealthUI : Row
{
    readonly Bar healthProgress;
    HeroInfo? shown;

    public BigBossHealthUI()
    {
        Dock = Dock.TopCentre;
        Position = new(-14, -62);
        Gap = 4;
        Along = Align.Centre;
        PassesPointer = true;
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
