using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One hero of a long list, darker while nobody has chosen him, and darkest once somebody else has.</summary>
public sealed class HeroSelectButtonScroll : Element
{
    const float overlayNonSelected = 0.4f, overlayNonHeroNLocked = 0.8f;

    readonly Image heroImage, lockIcon, ownedFlag, freeFlag;
    readonly Element overlay;
    readonly SaleTag saleFlag;
    bool isDisabled;

    public HeroSelectButtonScroll(GameVars.TypeOfHero hero, Action onClickCallback)
    {
        this.hero = hero;
        (Name, Back, Clicked) = ($"scroll {hero}", Tones.Frame, () =>
        {
            if (!isDisabled)
                onClickCallback();
        });
        Children =
        [
            new Image(Pictures.Hero(hero)) { Dock = Dock.Fill, Margin = 4, Corner = 14, PassesPointer = true }.As(out heroImage),
            new Element { Dock = Dock.Fill, Margin = 4, Back = new() { Fill = Colour.Black, Corner = 14 }, PassesPointer = true }.As(out overlay),
            Sign(Icons.Check, 22).As(out ownedFlag), Sign(Icons.Gift, 24).As(out freeFlag),
            new Image(Icons.Lock) { Dock = Dock.Centre, Size = new(34), PassesPointer = true, IsActive = false }.As(out lockIcon),
            new SaleTag().As(out saleFlag),
        ];
        SetSelected(selected: false, mine: false);
    }

    public GameVars.TypeOfHero hero { get; }

    static Image Sign(Sprite sign, float size) => new(sign)
    {
        Dock = Dock.BottomRight, Position = new(-6, 6), Size = new(size), PassesPointer = true, IsActive = false
    };

    public void SetSelected(bool selected, bool mine)
    {
        Back = selected && mine ? Tones.Chosen : Tones.Frame;
        overlay.SetActive(!mine);
        if (mine)
            return;
        overlay.Alpha = selected ? overlayNonHeroNLocked : overlayNonSelected;
        lockIcon.SetActive(selected);
    }

    /// <summary>Somebody is sure of him. Alone the player may look at him all the same.</summary>
    public void SetLocked()
    {
        lockIcon.Size = new(50);
        lockIcon.SetActive(true);
        isDisabled |= !GameVars.DEBUG;
    }

    public void SetHeroOwned(bool owned, bool free, float sale, bool toGray)
    {
        saleFlag.Show(sale);
        ownedFlag.SetActive(owned);
        freeFlag.SetActive(free && !owned);
        heroImage.IsGrey = toGray && !owned && !free;
        isDisabled |= heroImage.IsGrey;
    }

    public void DisableButton() => isDisabled = true;
}
