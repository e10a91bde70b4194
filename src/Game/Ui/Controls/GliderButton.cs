using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Takes off, and lets go of the glider. The one thing to do at that moment, so it is large; the space bar does the same.</summary>
public sealed class GliderButton : Button
{
    const float beat = 0.06f, beatsPerSecond = 1.4f, popIn = 0.4f;

    readonly Label hint;
    readonly Element timeLeft;
    Action? use;
    HeroInfo? pilot;
    double begun;

    public GliderButton()
    {
        Name = "glider";
        Dock = Dock.BottomCentre;
        Position = new(0, 162);
        Size = new(250, 60);
        Style = Theme.Key with { IconSize = 38 };
        Put(new KeySign("") { Key = "key_space", Dock = Dock.TopRight, Position = new(8, 10), Padding = (9, 3) });
        hint = Put(new Label { Dock = Dock.TopCentre, Pivot = new(0.5f, 0), Position = new(0, 13), Overflow = Overflow.Run });
        timeLeft = Put(new Element
        {
            Dock = Dock.BottomLeft, Position = new(14, 8), Height = 5, PassesPointer = true, Back = new() { Fill = Colour.White, Corner = 2.5f },
        });
        (Clicked, IsWeighty) = (() => use?.Invoke(), true);
        SetActive(false);
    }

    public void TakeOff(Action action) => Offer(action, Pictures.TakeOff, "take_off", flying: null);

    /// <summary>The own town hall is struck, and who waits beside it can't walk there.</summary>
    public bool IsWantedAtHall { get; set; }

    /// <summary>Also tells how long the flight lasts, and when it is time to land.</summary>
    public void Land(Action action, HeroInfo hero)
    {
        Offer(action, Pictures.Land, "land", hero);
        MeansSomethingNew();
    }

    void Offer(Action action, Sprite? picture, string key, HeroInfo? flying)
    {
        use = action;
        Icon = picture;
        Key = key;
        pilot = flying;
        begun = Clock.Now;
        (Scale, Style) = (Vector2.One, Theme.Key with { IconSize = 38 });
        SetActive(true);
        hint.SetActive(flying is not null);
        timeLeft.SetActive(flying is not null);
        this.PopIn();
    }

    public void Refresh()
    {
        if (!IsActiveInScene)
            return;
        if (pilot is { hangGlider: { } glider } && pilot != null && glider != null)
            Advise(LandingJudge.Judge(pilot.LandingPlaceBelow(glider.Transform.Position), pilot.gameTeam, glider.HasArrived), glider.Timeout);
        else if (hint.IsActive != IsWantedAtHall)
        {
            hint.SetActive(IsWantedAtHall);
            (hint.Key, hint.Style) = ("take_off_for_hall", Theme.Number with { Size = 24, Colour = SideColours.Foe });
        }
        if (!ActionKeys.WentDown(Ruckus.Engine.Key.Space) || IsFresh || MapFollow.Instance is { HasLostTarget: true }) // then the key only looks at him
            return;
        SoundManager.PlaySound(SoundType.GLOBAL_BUTTON_CLICK);
        use?.Invoke();
    }

    void Advise(Landing landing, float timeout)
    {
        var flown = (float)(Clock.Now - begun);
        timeLeft.Width = (Size.X - 28) * Math.Clamp(1 - flown / timeout, 0, 1);
        (hint.Key, hint.Style) = landing switch
        {
            Landing.Good => ("land_now", Theme.Number with { Size = 24, Colour = SideColours.Own }),
            Landing.UnderFire => ("land_under_fire", Theme.Number with { Size = 24, Colour = SideColours.Foe }),
            _ => (GameVars.PlayerUseJoystick ? "help_glide_stick" : "help_glide", Theme.Number with { Size = 17 }),
        };
        Style = (landing == Landing.UnderFire ? Theme.Danger : Theme.Key) with { IconSize = 38 };
        if (flown > popIn)
            Scale = new(1 + (landing == Landing.Good ? beat * MathF.Abs(MathF.Sin(flown * beatsPerSecond * MathF.PI)) : 0));
    }
}
