/*
 * Builds one hero's small portrait once, from the HeroInfo it is given, and leaves it to its owner
 * to keep it current. Refresh copies level, connection and death into the child elements and keeps
 * isDead and isWatched. Paint then reads those two for the frame behind the face, but takes health
 * straight from the hero, so the bar moves even between calls of Refresh.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A hero of the match, small: face, health, level, and how long it stays dead.</summary>
public sealed class TeamHeroIcon : Element
{
    const float side = 38, fade = 0.4f;

    static readonly Surface frame = new() { Corner = 11 }, strip = new() { Corner = 2 };
    static readonly Colour grey = new(0.4f, 0.4f, 0.4f);

    readonly Image picture;
    readonly NumberLabel level, heroDeathsTime;
    readonly Colour team;
    readonly Image disconnected;
    bool isDead, isWatched;

    public TeamHeroIcon(HeroInfo hero)
    {
        (Hero, Size) = (hero, new(side, side + 8));
        team = InGameUtils.GetIconColor(hero.gameTeam, hero.isMyHero());
        Children =
        [
            new Image(Pictures.Hero(hero.heroType))
            {
                Dock = Dock.TopCentre, Position = new(0, -2), Size = new(side - 4), Corner = 9, PassesPointer = true
            }.As(out picture),
            new NumberLabel { Dock = Dock.BottomRight, Position = new(-3, 8), Style = Theme.Number with { Size = 12, Outline = 0.12f } }.As(out level),
            new NumberLabel
            {
                Dock = Dock.TopStrip, Height = side, Align = Align.Centre, Style = Theme.Number with { Size = 21 },
                Written = seconds => seconds < 1 ? "" : seconds.ToString(),
            }.As(out heroDeathsTime),
            new Image(Icons.Close)
            {
                Dock = Dock.TopRight, Size = new(14), Tint = SideColours.Foe, PassesPointer = true, IsActive = false
            }.As(out disconnected),
        ];
        // The mode is looked at only here, so an icon made outside spectating never answers a
        // click. Death is asked at the click itself.
        if (GameVars.spectateMode)
            Clicked = () =>
            {
                if (!hero.dead)
                    Picked?.Invoke(hero);
            };
    }

    public HeroInfo Hero { get; }
    public Action<HeroInfo>? Picked { get; init; }

    public void Refresh(bool isWatched)
    {
        this.isWatched = isWatched;
        disconnected.SetActive(!GameVars.DEBUG && !Hero.statsData.playerInfo.connected);
        level.Value = Hero.statsData.Level;
        heroDeathsTime.Value = Hero.dead ? Hero.statsData.HeroDeathsTime : 0;
        // The fade starts only when the state turns; otherwise each call would start it afresh.
        // isDead begins false, so a hero already dead at the first call fades too.
        if (isDead == Hero.dead)
            return;
        isDead = Hero.dead;
        picture.FadeTo(isDead ? grey : Colour.White, fade);
    }

    protected override void Paint(Brush brush)
    {
        var area = Area;
        // Y grows upwards: the frame takes the upper 38 of 46, the health strip the lower 6. Being
        // watched outranks being dead, and that outranks the team colour.
        brush.Surface(new(area.X, area.Max.Y - side, side, side), frame, isWatched ? Colour.White : isDead ? Theme.Ground : team);
        brush.Surface(new(area.X, area.Y, side, 6), strip, Theme.Ground);
        // Health 50 of 200 fills 9 of the 36 inside the strip; Min keeps health above the maximum
        // from running over the edge.
        if (Hero != null && Hero.health > 0)
            brush.Surface(new(area.X + 1, area.Y + 1, (side - 2) * MathF.Min(1, Hero.health / Hero.maxHealth), 4), strip,
                InGameUtils.GetIconColor(Hero.gameTeam, own: false));
    }
}
