using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One hero of a list: his face on the colour of his role, grey while he can't be played.</summary>
public sealed class HeroSelectButton : Button
{
    readonly Image heroImage, lockedImage, ownedFlag, freeFlag;
    readonly SaleTag saleFlag;
    readonly Action<GameVars.TypeOfHero> onClick;
    bool isOwned, isFree, isTaken;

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
            new Image(HeroStatsUtils.GetRoleSprite(HeroStatsUtils.GetHeroRole(hero))) { Dock = Dock.TopLeft, Position = new(3, -3), Size = new(18), PassesPointer = true },
            new Image(Icons.Check)
            {
                Dock = Dock.BottomRight, Position = new(-5, 5), Size = new(18), Tint = Tones.Ready, PassesPointer = true, IsActive = false
            }.As(out ownedFlag),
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
        (isOwned, isFree) = (owned, free);
        saleFlag.Show(owned ? 0 : sale);
        ShowSign();
        (heroImage.IsGrey, heroImage.Tint) = (!free && !owned, free || owned ? Colour.White : 0xA8A4BC);
    }

    /// <summary>A team mate has him.</summary>
    public void SetLocked(bool locked)
    {
        isTaken = locked;
        ShowSign();
    }

    void ShowSign()
    {
        lockedImage.SetActive(isTaken || !isFree && !isOwned);
        ownedFlag.SetActive(isOwned && !isTaken);
        freeFlag.SetActive(isFree && !isOwned && !isTaken);
    }

    public void SetSelected(bool selected) => Back = selected ? Tones.Chosen : Tones.Frame;
}
