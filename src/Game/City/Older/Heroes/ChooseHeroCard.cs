using System.Numerics;
using Ruckus.Engine;
using Hero = Ruckus.Game.GameVars.TypeOfHero;

namespace Ruckus.Game;

/// <summary>A card that turns over and shows a hero, with his weapons and figures.</summary>
public sealed class ChooseHeroCard : Element
{
    readonly Element _background, front;
    readonly Image _foreground;
    readonly Label _heroName;
    readonly Image[] weapons = [.. Enumerable.Range(0, 3).Select(_ => new Image { Size = new(34), Corner = 9 })];
    readonly Label[] weaponNames = [.. Enumerable.Range(0, 3).Select(_ => new Label("\\")
    {
        Grow = 1, Height = 22, Fits = true, Overflow = Overflow.Run, Style = Theme.OnPaper with { Size = 15 },
    })];
    readonly HeroFigures figures = new(Theme.OnPaper with { Size = 15 });

    // ---- set with the card: degrees a second
    public float rotationSpeed = 250;

    public ChooseHeroCard()
    {
        Size = new(270, 450);
        Children =
        [
            new Element
            {
                Dock = Dock.Fill, Back = Theme.Card, Padding = 14,
                Children =
                [
                    new Column
                    {
                        Dock = Dock.Fill, Gap = 6, Align = Align.Stretch,
                        Children =
                        [
                            new Image { Height = 150, Corner = 14 }.As(out _foreground),
                            new Label
                            {
                                Height = 32, Align = Align.Centre, Fits = true,
                                Style = Theme.OnPaper with { Size = 22, Weight = Weight.Black },
                            }.As(out _heroName),
                            .. weapons.Zip(weaponNames, (icon, name) => new Row { Gap = 8, Children = [icon, name] }), figures,
                        ],
                    },
                ],
            }.As(out front),
            new Element
            {
                Dock = Dock.Fill, Back = Theme.Header with { RoundBottom = true },
                Children = [new Image(Icons.Star) { Dock = Dock.Centre, Size = new(110) }],
            }.As(out _background),
        ];
        foreach (var (index, weapon) in weapons.Index())
            (weapon.Name, weapon.Clicked) = ($"weapon {index}", () => WeaponClicked?.Invoke(TypeOfSelectedHero, index));
        Turning = Add<Turn>();
    }

    /// <summary>The player wants to know more of one.</summary>
    public Action<Hero, int>? WeaponClicked { get; set; }

    public Hero TypeOfSelectedHero { get; private set; } = Hero.undefined;

    Turn Turning { get; }

    public void SetHeroParameters(Hero hero)
    {
        TypeOfSelectedHero = hero;
        for (var i = 0; i < weapons.Length; i++)
            (weapons[i].Sprite, weaponNames[i].Text) = (Pictures.Find($"weapon_{hero}_{i}"), HeroDescription.getHeroWeaponName(hero, i));
        figures.Show(hero);
    }

    public void SetCardSelected(Sprite? picture, Hero hero, float delay)
    {
        RestartCard();
        TypeOfSelectedHero = hero;
        Turning.Begin(picture, delay);
    }

    public void RestartCard()
    {
        front.SetActive(false);
        _background.SetActive(true);
        Transform.LocalRotation = Quaternion.Identity;
    }

    void Reveal(Sprite? picture)
    {
        front.SetActive(true);
        _background.SetActive(false);
        (_foreground.Sprite, _heroName.Key) = (picture, $"hero_{TypeOfSelectedHero}");
    }

    /// <summary>About its own upright; the picture appears when the card stands on edge.</summary>
    sealed class Turn : ElementComponent
    {
        const float whole = 180;

        Routine? running;

        ChooseHeroCard Card => (ChooseHeroCard)Element;

        protected override void Enabled()
        {
            base.Enabled();
            Card.TypeOfSelectedHero = Hero.undefined;
            Card.RestartCard();
        }

        internal void Begin(Sprite? picture, float delay)
        {
            Stop(running);
            running = Run(Over(picture, delay));
        }

        IEnumerator<Wait> Over(Sprite? picture, float delay)
        {
            yield return Wait.Seconds(delay);
            var edge = OnEdge();
            for (var yaw = 0f; yaw < whole;)
            {
                yaw = Math.Min(whole, yaw + Card.rotationSpeed * Clock.Delta);
                if (yaw > edge && Card._background.IsActive)
                    Card.Reveal(picture);
                // What is read isn't mirrored: past its edge the card shows its front.
                Transform.LocalRotation = Engine.Turn.Euler(0, yaw > edge ? yaw - whole : yaw, 0);
                yield return Wait.Next;
            }
        }

        /// <summary>How far it has turned when only its edge is seen: further the more it stands to the right.</summary>
        float OnEdge()
        {
            if (Card.Canvas is not { EyeDistance: > 0 and var distance })
                return whole / 2;
            var angle = MathF.Atan(distance / (Card.ScreenPosition.X - Canvas.Window.X / 2)) * whole / MathF.PI;
            return angle < 0 ? -angle : whole - angle;
        }
    }
}
