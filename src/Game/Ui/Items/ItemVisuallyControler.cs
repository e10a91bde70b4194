using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The plant in the own hero's hand. With empty hands it blinks as long as there is one to be bought, and a press shows which.</summary>
public sealed class ItemVisuallyControler : Element
{
    const float side = 43, corner = 13, looksFor = 1.2f;

    static readonly Surface ground = new() { Fill = 0x7A6BB0, FillBelow = 0x4A4272, Corner = corner, Edge = Theme.Gold, EdgeWidth = 2 };

    /// <summary>Stars that fly apart.</summary>
    static readonly Icon[] sparks = [.. Enumerable.Range(0, 8).Select(cell => new Icon([.. Enumerable.Range(0, 6).Select(star => new Icon.Layer(0xFFE07A,
        Shapes.Star(32 + (12 + cell * 2) * Math.Sin(star), 32 + (12 + cell * 2) * Math.Cos(star), 6 - cell * 0.7, 2.5 - cell * 0.3, 4)))]))];

    readonly Image itemIcon, plantIcon;
    readonly Element disabledWeapon;
    readonly TweenColorPlantButton tweenColorPlantButton;
    readonly AnimatedTextureExtendedUV sparkle;
    PlantActivator? plantActivator;
    double seenUntil;

    public ItemVisuallyControler()
    {
        Name = "plant in hand";
        Size = new(side, 70);
        Back = ground;
        Clicked = ClickOnItemActivator;
        Children =
        [
            new Image(Icons.Leaf) { Dock = Dock.Centre, Size = new(30), PassesPointer = true }.As(out itemIcon),
            new Image { Dock = Dock.Centre, Size = new(38), Corner = 19, PassesPointer = true, IsActive = false }.As(out plantIcon),
            new Element { Dock = Dock.Fill, Back = new() { Fill = Theme.Ground.With(0.6f), Corner = corner }, PassesPointer = true, IsActive = false }
                .As(out disabledWeapon),
        ];
        tweenColorPlantButton = itemIcon.Add<TweenColorPlantButton>();
        sparkle = Put(new Image
        {
            Dock = Dock.Centre, Size = new(2 * side), PassesPointer = true
        }).Add(new AnimatedTextureExtendedUV { sheet = sparks, fps = 16 });
        this.Explained("plant_in_hand");
    }

    /// <summary>Plants what is carried; and where there is something to buy.</summary>
    public Action? UsePlant { get; set; }
    public Action? ShowPanel { get; set; }

    bool PlantIsInActivator => plantActivator?.GetPlantFromActivator() is not null;

    public void SetPlantActivator(PlantActivator? activator)
    {
        (plantActivator, seenUntil) = (activator, 0);
        RefreshItemIcon();
    }

    /// <summary>Shows what has just been bought, even if it is planted at once.</summary>
    public void setItemSprite(PlantFactory.PlantType type)
    {
        var picture = Pictures.Find($"plant_{type}");
        Show(picture);
        if (picture is null)
            return;
        seenUntil = Clock.Now + looksFor;
        setActivated();
    }

    void RefreshItemIcon() => Show(PlantIsInActivator ? Pictures.Find($"plant_{plantActivator!.GetPlantFromActivator()!.Name}") : null);

    void Show(Sprite? plant)
    {
        (plantIcon.Sprite, tweenColorPlantButton.PlantInItem) = (plant, plant is not null);
        plantIcon.SetActive(plant is not null);
        itemIcon.SetActive(plant is null);
    }

    public void setActivated()
    {
        this.Thank(0.25f);
        sparkle.StartAnimation();
    }

    public void SetEnabledWeapon(bool enable) => disabledWeapon.SetActive(!enable);
    public void EnableTweenForShopButton(bool enable) => tweenColorPlantButton.EnableTween(enable);

    /// <summary>Once for each drawn frame.</summary>
    public void Refresh(HeroInfo hero, bool canBuy)
    {
        EnableTweenForShopButton(canBuy);
        SetEnabledWeapon(hero is { dead: false, IsDisabled: false });
        if (seenUntil > 0 && Clock.Now > seenUntil)
        {
            seenUntil = 0;
            RefreshItemIcon();
        }
    }

    void ClickOnItemActivator()
    {
        if (PlantIsInActivator)
            UsePlant?.Invoke();
        else
            ShowPanel?.Invoke();
    }
}
