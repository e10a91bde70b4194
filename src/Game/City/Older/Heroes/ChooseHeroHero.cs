using Ruckus.Engine;
using Hero = Ruckus.Game.GameVars.TypeOfHero;

namespace Ruckus.Game;

/// <summary>A hero to press, in the dress that suits him best. One that can't be had is pale.</summary>
public sealed class ChooseHeroHero : Button
{
    static readonly Hero[] dressed = [Hero.grandma, Hero.hipster, Hero.chimney, Hero.mimi, Hero.amy];

    readonly Image heroImage, lockedFrameImage;
    Action<Hero, int>? TryToSelectHero;
    bool _currentLocked;
    int skin;

    public ChooseHeroHero()
    {
        Size = new(86);
        Back = Tones.Frame;
        Clicked = ClickOnHero;
        Children =
        [
            new Image { Dock = Dock.Fill, Margin = 4, Corner = 14, PassesPointer = true }.As(out heroImage),
            new Image(Icons.Lock)
            {
                Dock = Dock.BottomRight, Position = new(-6, 6), Size = new(22), IsActive = false,
            }.As(out lockedFrameImage),
        ];
    }

    public Hero GetHeroType { get; private set; } = Hero.undefined;
    public int Skin => skin;

    /// <param name="chosen">With the hero and his dress; null leaves it as it was.</param>
    public void SetHero(Hero hero, Sprite? picture, Action<Hero, int>? chosen = null)
    {
        GetHeroType = hero;
        skin = dressed.Contains(hero) ? 1 : 0;
        heroImage.Sprite = picture;
        Name = $"hero {hero}";
        TryToSelectHero = chosen ?? TryToSelectHero;
    }

    public void SetHeroEvent(Action<Hero, int> chosen) => TryToSelectHero = chosen;
    public void SetHeroSelected(bool selected) => Back = selected ? Tones.Chosen : Tones.Frame;

    public void SetHeroLocked(bool locked)
    {
        lockedFrameImage.SetActive(locked);
        if (!(_currentLocked && locked))
            heroImage.AlphaTo(locked ? 0.5f : 1, 0.1f);
        _currentLocked = locked;
    }

    public void ClickOnHero() => TryToSelectHero?.Invoke(GetHeroType, skin);
}
