using Ruckus.Engine;
using static Ruckus.Game.ZQK.AnalyticsManager;
using CurrencyType = Ruckus.Game.UICoinHandler.CurrencyType;

namespace Ruckus.Game;

/// <summary>Every plant there is, the three that come along to the next match, and what the chosen one can do.</summary>
public sealed class PlantShopPanel : HubPage
{
    static readonly Surface
        bed = new()
        {
            Fill = 0x8FD06A, FillBelow = 0x4A9A58, Corner = 16, Edge = 0xD4F2B0, EdgeWidth = 2, Lip = 0x2C6038, LipHeight = 5, Shadow = 9, ShadowDrop = 4
        },
        wild = bed with { Fill = 0x6C6496, FillBelow = 0x4C4574, Edge = 0x8E86BA, Lip = 0x2C264A },
        foot = new() { Fill = Theme.Ground.With(0.62f), Corner = 10 },
        marked = new() { Fill = Colour.Clear, Corner = 19, Edge = Theme.Gold, EdgeWidth = 4 };

    readonly Row places = new() { Gap = 12 }, unlockAllRow;
    readonly Grid all = new() { ColumnWidth = 146, Gap = 14, LineGap = 20, Padding = (8, 14, 20, 20) };
    readonly Label hint = new() { Grow = 1, Height = 54, Fits = true, Style = Theme.Heading with { Size = 21 } };
    readonly Label sale = new()
    {
        OwnAlign = Align.Start, Padding = (18, 7), Back = Theme.Pill, Overflow = Overflow.Run,
        Style = Theme.Body with { Weight = Weight.Black, Colour = 0xFFE07A },
    };
    readonly PriceButton unlockAll = new("hard", 0) { Name = "unlock all plants", MinSize = new(150, 50) };
    readonly PlantStats facts;
    readonly Scroll grid;
    readonly Column lifted = new() { Grow = 1, Gap = 18, Align = Align.Centre, Along = Align.Centre };

    /// <summary>By its id: every answer brings new records.</summary>
    int chosen;

    /// <summary>The chosen plant is out of its bed, alone, and waits for the place of one that is in.</summary>
    bool isLifted;

    /// <summary>One plant after the other: the services might hear of the second one first.</summary>
    bool isSwapping;

    public PlantShopPanel() : base("plants", Quarter.Heroes)
    {
        facts = new(Upgrade, Unlock);
        unlockAllRow = UnlockAllRow();
        unlockAll.Clicked = () => RareMoney.Ask("plants_unlock_all", Shop.plantsUnlockAllPrice, CurrencyType.hard, unlockAll, UnlockAll);
        Body.Children =
        [
            new Row
            {
                Dock = Dock.Fill, Gap = 16, Align = Align.Start, Children =
                [
                    new VerticalNavigationController(MainMenu.MenuOptions.heroPlants, Leave),
                    new Column
                    {
                        Grow = 1, Gap = 12, OwnAlign = Align.Stretch,
                        Children =
                        [
                            new Row { Back = Theme.Plate, Padding = (18, 10, 18, 12), Gap = 16, Children = [hint, places] },
                            sale,
                            new Scroll { Name = "all plants", Grow = 1, Content = all }.As(out grid), lifted, unlockAllRow,
                        ],
                    },
                    new Element { Width = 330, Children = [facts] },
                ],
            },
        ];
        WhileSeen(() => Account.OnLoginDataRefreshed += Follow, () => AccountUserLoginData.IfAny?.OnLoginDataRefreshed -= Follow);
    }

    Row UnlockAllRow() => new()
    {
        Back = Theme.Plate, Padding = (18, 8, 10, 10), Gap = 14,
        Children = [new Label { Key = "plants_unlock_all", Grow = 1, Height = 26, Fits = true, Overflow = Overflow.Run, Style = Theme.Body }, unlockAll]
    };

    [Page]
    static PlantShopPanel Example()
    {
        if (Account.Record.plantShop.plants.Count == 0)
            Account.Record.plantShop = Records.Read<PlantShopBase>(Resources.Text("plants") ?? "{}");
        return Opened(new PlantShopPanel());
    }

    static AccountUserLoginData Account => AccountUserLoginData.Instance;
    static PlantShopBase Shop => Account.Record.plantShop;

    /// <summary>How many plants the player has gold to raise.</summary>
    internal static int Count() => AccountUserLoginData.IfAny is { offlineMode: false } account
        ? account.Record.plantShop.plants.Count(plant => plant.unlock && plant.level < GameVars.MAX_PLANT_LEVEL && plant.upgradePrice <= account.Soft) : 0;

    PlantShopItem? Chosen => Shop.plants.Find(plant => plant.plantID == chosen);

    protected override void Refresh()
    {
        isLifted = false;
        Follow();
    }

    /// <summary>From the plant that is lifted out back to the others, and from there home.</summary>
    public override void Close()
    {
        if (isLifted)
            PutBack();
        else
            Leave();
    }

    void Leave() => base.Close();

    void PutBack()
    {
        isLifted = false;
        Show();
    }

    /// <summary>The services may tell other prices while the player is here.</summary>
    void Follow()
    {
        if (Chosen is null)
            (chosen, isLifted) = (Shop.plants.FirstOrDefault()?.plantID ?? 0, false);
        Show();
    }

    /// <summary>Begins with this plant.</summary>
    internal static void Open(PlantFactory.PlantType plant)
    {
        if (GuiOrganize.instance.OrNull()?.Panel<PlantShopPanel>() is not { } page)
            return;
        page.chosen = Shop.plants.Find(one => one.Kind == plant)?.plantID ?? page.chosen;
        page.showHide(true);
    }

    void Show()
    {
        hint.Key = Shop.plants.Count == 0 ? "needs_others" : !isLifted || Chosen is not { } candidate ? "plants_equipped"
            : !candidate.unlock ? "plants_select_plant_2" : candidate.equipped ? "plants_select_plant_3" : "plants_select_plant_1";
        places.Children = [.. Shop.Equipped.Take(ItemGenerator.maxPlantSlots).Select(Place)];
        all.Children = [.. Shop.plants.Select(plant => Tile(plant, () => Lift(plant)))];
        grid.SetActive(!isLifted);
        lifted.SetActive(isLifted);
        lifted.Children = isLifted && Chosen is { } alone ? [LiftedTile(alone), Cancel()] : [];
        unlockAll.Price = Shop.plantsUnlockAllPrice;
        unlockAll.IsTooMuch = Shop.plantsUnlockAllPrice > Account.hard;
        var today = GameEvents.Running;
        sale.SetActive(today is { eventID: TownEvent.PlantSale });
        (sale.Values, sale.Key) = (today?.Figures, today?.Day?.Headline);
        unlockAllRow.SetActive(!isLifted && Shop.plants.Exists(plant => !plant.unlock));
        facts.SetActive(Chosen is not null);
        if (Chosen is { } plant)
            facts.SetupPlantStats(plant);
    }

    Button Place(PlantShopItem plant)
    {
        var button = new Button
        {
            Name = $"place of {plant.name}", Size = new(92), Back = bed,
            Children = [new Image(Pictures.Find($"toy_{plant.name}")) { Dock = Dock.Fill, Margin = (2, -8, 2, 8), PassesPointer = true }],
        };
        button.Clicked = () =>
        {
            if (isLifted)
                Equip(plant, button);
            else
                Choose(plant);
        };
        if (CanPlace)
            button.Put(new Sparks { Dock = Dock.Fill, Rate = 9, SparkSize = 15 });
        return button;
    }

    /// <summary>The lifted plant may take the place of another one.</summary>
    bool CanPlace => isLifted && Chosen is { unlock: true, equipped: false };

    Button LiftedTile(PlantShopItem plant)
    {
        var tile = Tile(plant, null);
        tile.Size = new(190, 220);
        return tile;
    }

    Button Cancel() => new()
    {
        Name = "cancel", Key = Chosen is { equipped: true } ? "OK" : "CANCEL", MinSize = new(180, 54), Style = Theme.Quiet, Sound = SoundType.GLOBAL_CLOSE_BUTTON_CLICK, Clicked = PutBack
    };

    Button Tile(PlantShopItem plant, Action? clicked) => new()
    {
        Name = plant.name, Height = 176, Back = plant.unlock ? bed : wild, Clicked = clicked, Children =
        [
            new Image(Pictures.Find($"toy_{plant.name}")) { Dock = Dock.Fill, Margin = (12, -2, 12, 58), IsGrey = !plant.unlock, PassesPointer = true },
            new Label
            {
                Key = $"{plant.Kind}", Dock = Dock.BottomStrip, Margin = (7, 0, 7, 6), Height = 38, Align = Align.Centre, Fits = true, PassesPointer = true,
                Back = foot, Padding = (6, 1), Style = Theme.Body with { Size = 16, Weight = Weight.Black, LineHeight = 1.05f }
            },
            new Stars(plant.level, GameVars.MAX_PLANT_LEVEL, ranks: 1, size: 22) { Dock = Dock.BottomCentre, Position = new(0, 46), IsActive = plant.unlock },
            new Image(Icons.Lock) { Dock = Dock.TopRight, Position = new(-9, -9), Size = new(24), PassesPointer = true, IsActive = !plant.unlock },
            new Image(Icons.Check)
            {
                Dock = Dock.TopRight, Position = new(-9, -9), Size = new(26), Tint = 0xFFE07A, PassesPointer = true, IsActive = plant.equipped
            },
            new Element { Dock = Dock.Fill, Margin = -3, Back = marked, PassesPointer = true, IsActive = plant.plantID == chosen },
        ],
    };

    void Choose(PlantShopItem plant)
    {
        if (chosen == plant.plantID)
            return;
        chosen = plant.plantID;
        Show();
        facts.RiseIn();
    }

    void Lift(PlantShopItem plant)
    {
        (chosen, isLifted) = (plant.plantID, true);
        Show();
        lifted.PopIn();
        facts.RiseIn();
    }

    /// <summary>The chosen one takes the place of the other, and stays in view: the player may go on with it.</summary>
    void Equip(PlantShopItem old, Element by)
    {
        if (isSwapping || Chosen is not { unlock: true, equipped: false } plant)
            return;
        Ask((done, book) => Deal.Make(new TakePlant { plantID = plant.plantID, oldPlantID = old.plantID }, 0, CurrencyType.soft, hint, done, book),
            () =>
            {
                isSwapping = false;
                SetEvent(PLANTSHOPEQUIPPLANT, [plant.name, $"{plant.plantID}", old.name, $"{old.plantID}"]);
            }, put =>
            {
                isSwapping = put;
                (plant.equipped, old.equipped, plant.position, old.position) = put ? (true, false, old.position, 0) : (false, true, 0, plant.position);
            });
    }

    void Upgrade(Element by)
    {
        if (Chosen is { unlock: true } plant)
            AskOnce(PrefManager.keyIsPlantUpgraded, Account.Soft >= plant.upgradePrice, () => Ask((done, book) =>
                Deal.Make(new UpgradePlant { plantID = plant.plantID }, plant.upgradePrice, by, done, book), () =>
                {
                    SetEvent(PLANTSHOPUPGRADEPLANT, [$"{plant.upgradePrice}", $"{plant.level}", plant.name, $"{plant.plantID}"]);
                    SoundManager.PlaySound(SoundType.PLANTS_CLICK_UPGRADE_PLANT);
                }, raised => plant.level += raised ? 1 : -1, [plant.plantID]));
    }

    void Unlock(Element by)
    {
        if (Chosen is { unlock: false } plant)
            AskOnce(PrefManager.keyIsPlantUnlocked, Account.hard >= plant.priceUnlock, () => Ask((done, book) =>
                Deal.Make(new UnlockPlant { plantID = plant.plantID }, plant.priceUnlock, by, done, book), () =>
                {
                    SetEvent(PLANTSHOPUNLOCKPLANT, [$"{plant.priceUnlock}", plant.name, $"{plant.plantID}"]);
                    SoundManager.PlaySound(SoundType.PLANTS_CLICK_UNLOCK_PLANT);
                }, owned => plant.unlock = owned, [plant.plantID]));
    }

    /// <summary>Before the first purchase of a kind the player is asked whether he means it. Whoever is too poor for it hears that at once.</summary>
    static void AskOnce(string flag, bool canPay, Action buy)
    {
        if (PrefManager.GetActionFlag(flag) || !canPay)
        {
            buy();
            return;
        }
        MessageBox.Show(MessageBox.Type.Answer, Localization.Localize("plants_purchases_question_title"), Localization.Localize("plants_purchases_question"), yes =>
        {
            if (!yes)
                return;
            PrefManager.SetActionFlag(flag, true);
            buy();
        });
    }

    void UnlockAll()
    {
        var (price, locked) = (Shop.plantsUnlockAllPrice, Shop.plants.FindAll(plant => !plant.unlock));
        Ask((done, book) => Deal.Make(new UnlockAllPlants(), price, unlockAll, done, book), () =>
        {
            SetEvent(PLANTSHOPUNLOCKALLPLANTS, [$"{price}"]);
            SoundManager.PlaySound(SoundType.PLANTS_CLICK_UNLOCK_ALL_PLANTS);
        }, owned => locked.ForEach(plant => plant.unlock = owned), [.. locked.Select(plant => plant.plantID)]);
    }

    /// <summary>Shown at once; the answer brings all plants as they are now.</summary>
    /// <param name="better">The ids of those that the player has won or raised.</param>
    void Ask(Action<Action<PlantShopBase>, Action<bool>> deal, Action done, Action<bool> book, params int[] better) =>
        deal(answer =>
        {
            if (answer.plants.Count > 0)
                Account.Record.plantShop = answer;
            done();
            ShowIfSeen();
            if (this != null)
                Praise(better);
        }, isDone =>
        {
            book(isDone);
            ShowIfSeen();
        });

    void Praise(int[] better)
    {
        foreach (var (number, plant) in Shop.plants.Index().Where(one => better.Contains(one.Item.plantID)))
            (isLifted ? lifted.Children[0] : all.Children[number]).Thank();
        if (better.Contains(chosen))
            facts.AnimateStats();
    }

    void ShowIfSeen()
    {
        if (this != null)
            Show();
    }
}
