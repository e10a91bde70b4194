/*
 * Builds one stop of the league road and switches it between a grey, locked look and a coloured,
 * open one. The constructor lays out the pictures and ends in Show, which SetLocked and
 * AnimateUnlock also use, so tint and lock change together. SetHero is separate: it only decides
 * whether a hero is seen and which one. AnimateUnlock adds rays, a swelling cup and a burst of
 * sparks on top of the new state.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A place on the league road: what stands there, its cup, and a hero whom the player doesn't have yet.</summary>
public sealed class LeagueTrophyView : Element
{
    /// <summary>
    /// Indexed by the league counted from 0, so a league past the last entry throws in the
    /// constructor. The cup pictures count from 1: league 0 takes toy_slide and toy_league_1.
    /// </summary>
    static readonly string[] places =
    [
        "slide", "swing", "picnic", "stall1", "bakery", "toyshop", "bandstand", "fountain", "healthBuilding", "armorBuilding", "bankBuilding",
        "achievementBuilding", "mainBuilding", "glider_skin_5", "rainbow",
    ];

    static readonly Surface plate = new() { Fill = 0x4A4370, FillBelow = 0x332D52, Corner = 31, Edge = 0x8A82BC, EdgeWidth = 3, Shadow = 8, ShadowDrop = 3 };
    static readonly Colour lockedColor = 0x5E5E5E;

    readonly Rays rays;
    readonly Image place, cup, heroSkin;
    readonly Element lockImage;

    public LeagueTrophyView(int league, bool isLocked)
    {
        Name = $"league {league + 1}";
        Size = new(330, 380);
        Dock = Dock.Centre;
        Children =
        [
            new Rays { Size = new(560), Colour = Colour.Clear }.As(out rays),
            new Image(Pictures.Find($"toy_{places[league]}"))
            {
                Dock = Dock.BottomCentre, Position = new(54, 66), Size = new(270), PassesPointer = true
            }.As(out place),
            new Image { Dock = Dock.BottomLeft, Position = new(-28, 26), Size = new(140), PassesPointer = true, IsActive = false }.As(out heroSkin),
            new Image(Pictures.Find($"toy_league_{league + 1}"))
            {
                Dock = Dock.BottomCentre, Position = new(24, 6), Size = new(212), PassesPointer = true
            }.As(out cup),
            new Element
            {
                Dock = Dock.BottomCentre, Position = new(24, 30), Size = new(62), PassesPointer = true, Back = plate, Children =
                [
                    new Image(Icons.Lock) { Size = new(32) }
                ],
            }.As(out lockImage),
        ];
        // Comes after Children, because Show uses the elements that the As calls hand out there.
        Show(isLocked);
    }

    /// <summary>None for the undefined one.</summary>
    public void SetHero(GameVars.TypeOfHero hero)
    {
        heroSkin.SetActive(hero != GameVars.TypeOfHero.undefined);
        // Clearing the sprite for the undefined hero keeps an earlier hero's picture from
        // lingering on the hidden image.
        heroSkin.Sprite = heroSkin.IsActive ? Pictures.Find($"toy_{hero}_skin_0") : null;
    }

    public void SetLocked() => Show(isLocked: true);

    /// <summary>The lock breaks, and everything gets its colours.</summary>
    public void AnimateUnlock()
    {
        Show(isLocked: false);
        // The constructor makes the rays clear, so they can't be seen until this colour is set.
        rays.Colour = new Colour(1, 0.9f, 0.55f, 0.85f);
        rays.PopIn();
        // The second factor damps the swing: halfway the scale is 1 + 0.4 * 1 * 0.75 = 1.3, and at
        // the end the sine brings it back to 1.
        cup.Animate(0.6f, share => cup.Scale = new(1 + 0.4f * MathF.Sin(share * MathF.PI) * (1 - share * 0.5f)));
        Put(new Sparks
        {
            Position = new(24, -40), Rate = 0, Speed = 520, Lift = -300, Life = 2.2f, SparkSize = 26,
            Colours = [Theme.Gold, Colour.White, Theme.TeamBlue, Tones.Epic]
        }).Burst(110);
    }

    void Show(bool isLocked)
    {
        // The hero is tinted even while hidden, since SetHero doesn't touch the tint and may be
        // called before or after the lock changes.
        foreach (var image in (Image[])[place, cup, heroSkin])
            image.Tint = isLocked ? lockedColor : Colour.White;
        lockImage.SetActive(isLocked);
    }
}
