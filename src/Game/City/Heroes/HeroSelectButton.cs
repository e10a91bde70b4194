using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One hero of a list: his face on the colour of his role, grey while he can't be played.</summary>
public sealed class HeroSelectButton : Button
{
    readonly Image heroImage, lockedImage, freeFlag;
    readonly SaleTag saleFlag;
    readonly Action<GameVars.TypeOfHero> onClick;

    public HeroSelectButton(GameVars.TypeOfHero hero, Action<GameVars.TypeOfHero> onClick)
    {
        (this.hero, this.onClick) = (hero, onClick);
        Name = hero.ToString();
        Back = Tones.Frame;
        Sound = SoundType.HERO_CLICK_USE_HERO;
        Clicked = Choose;
        Children =
        [
            new Image(Pictures.Hero(hero)) { Dock = Dock.Fill, Margin = 4, Corner = 14, PassesPointer = true }.As(out heroImage),
            new Image(Icons.Lock)
            {
                Dock = Dock.BottomRight, Position = new(-6, 6), Size = new(20), PassesPointer = true, IsActive = false
            }.As(out lockedImage),
            new Image(Icons.Gift) { Dock = Dock.BottomRight, Position = new(-5, 5), Size = new(22), PassesPointer = true, IsActive = false }.As(out freeFlag),
            new SaleTag().As(out saleFlag),
        ];
    }

    public GameVars.TypeOfHero hero { get; }

    /// <summary>Before his first match a player isn't led to heroes that he can't play.</summary>
    void Choose()
    {
        if (AccountUserLoginData.IfAny is { finishedGames: 0 } && !PlayerHeroList.CanPlay(hero))
        {
            this.Refuse();
            Hints.Tell(this, "hero_later");
        }
        else
            onClick(hero);
    }

    /// <param name="sale">By how many hundredths he costs less today.</param>
    public void SetHeroOwned(bool owned, bool free, float sale = 0)
    {
        saleFlag.Show(owned ? 0 : sale);
        freeFlag.SetActive(free && !owned);
        lockedImage.SetActive(!free && !owned);
        (heroImage.IsGrey, heroImage.Tint) = (!free && !owned, free || owned ? Colour.White : 0xA8A4BC);
    }

    public void SetSelected(bool selected) => Back = selected ? Tones.Chosen : Tones.Frame;
}
