using Ruckus.Engine;
using CurrencyType = Ruckus.Game.UICoinHandler.CurrencyType;

namespace Ruckus.Game;

/// <summary>
/// What the player can pay with. It follows the account, whoever changes that, and shows coins that are under way where they still are.
/// Coins and gems are always there; a page that deals in more shows it with <see cref="ShowHideDust"/> or <see cref="ShowHideTile"/>.
/// </summary>
public sealed class CurrencyPanelUI : BasePanel
{
    static readonly CurrencyType[]
        dust = [CurrencyType.commonDust, CurrencyType.rareDust, CurrencyType.epicDust],
        tiles = [CurrencyType.blackMarketHeroTiles, CurrencyType.blackMarketSkinTiles];

    const float lasts = 5;

    readonly Wallet wallet;
    readonly Dictionary<CurrencyType, int> underWay = UICoinHandler.Kept.ToDictionary(type => type, _ => 0);
    MessageBallonController? balloon;

    /// <param name="withShop">Coins and gems have a button that leads to where there is more.</param>
    public CurrencyPanelUI(bool withShop = false) : base("money")
    {
        PassesPointer = false;
        Children = [new Wallet([.. UICoinHandler.Kept.Select(type => (UICoinHandler.PictureOf(type), Shown(type),
            withShop && type is CurrencyType.soft or CurrencyType.hard ? () => OpenShop(type) : (Action?)null))]).As(out wallet)];
        foreach (var type in UICoinHandler.Kept)
        {
            var purse = this[type];
            purse.Clicked = () => ShowCurrencyTooltip(type);
            purse.Add(new MoneyButton
            {
                myType = type, myImageTransform = purse.Icon, maxScaleFactor = 1.4f, sendCoin = removeMoney, addCoin = AddMoney, Awaits = AddMoney,
                hasInuffMoney = amount => Owned(type) >= amount,
            });
        }
        DisableAllAdditionalCurrencies();
        EachFrame(Follow);
    }

    public Wallet.Purse this[CurrencyType type] => wallet[UICoinHandler.PictureOf(type)];

    /// <summary>The one that the player sees beside this element: that of the page or sheet on top.</summary>
    public static CurrencyPanelUI? Beside(Element element) => element.Canvas?.Below<CurrencyPanelUI>().LastOrDefault(panel => panel.IsSeen);

    /// <summary>None for what no purse holds.</summary>
    public MoneyButton? GetMoneyButton(CurrencyType type) => UICoinHandler.Kept.Contains(type) ? this[type].Get<MoneyButton>() : null;

    /// <summary>For what no purse counts, such as a glider.</summary>
    public MoneyButton generalMoney => Get<MoneyButton>() ?? Add(new MoneyButton { maxScaleFactor = 1 });

    /// <summary>Flies a reward into its purse, which comes up if the page has no use for it. The account has it already.</summary>
    public void Take(Element from, int amount, CurrencyType type, Action? done = null)
    {
        if (GetMoneyButton(type) is not { } purse)
            return;
        this[type].SetActive(true);
        UICoinHandler.SpendMoney(MoneyButton.Of(from), purse, amount, type, done);
    }

    // ---- what is seen, coin by coin; the account stays as it is

    public void AddMoney(int amount, CurrencyType type)
    {
        if (underWay.ContainsKey(type))
            underWay[type] += amount;
    }

    public void removeMoney(int amount, CurrencyType type) => AddMoney(-amount, type);

    /// <summary>The account has it already, but the player has yet to see it come: it isn't counted from the first moment.</summary>
    public void HoldBack(int amount, CurrencyType type)
    {
        removeMoney(amount, type);
        this[type].Begin(Shown(type));
    }

    public int Shown(CurrencyType type) => Owned(type) + underWay[type] - TutorialMainController.Untaken(type)
        - (AccountUserLoginData.IfAny is { Record: var record } ? record.adventure.Untaken(type) + (type == CurrencyType.soft ? record.cup_reward : 0) : 0);

    static int Owned(CurrencyType type) => AccountUserLoginData.IfAny?.Purse(type) ?? 0;

    // ---- more than coins and gems

    public void ShowHideDust(bool show) => ShowHide(dust, show);
    public void ShowHideTile(bool show) => ShowHide(tiles, show);

    public void DisableAllAdditionalCurrencies()
    {
        ShowHideDust(false);
        ShowHideTile(false);
    }

    void ShowHide(CurrencyType[] types, bool show)
    {
        foreach (var type in types)
            this[type].SetActive(show);
    }

    // ---- the shop

    internal static bool IsDust(CurrencyType type) => dust.Contains(type);

    /// <summary>Gems lead to the gems, dust to its packs, which come after those with cards, and all else to the gold.</summary>
    public static void OpenShop(CurrencyType type) => ShopCardsPanel.ShowShop(IsDust(type) ? ShopCardsItemModel.ShopItemType.deck
        : type == CurrencyType.hard ? ShopCardsItemModel.ShopItemType.bundle : ShopCardsItemModel.ShopItemType.soft, row: IsDust(type) ? 1 : 0);

    /// <summary>What it is good for, and where it comes from.</summary>
    public void ShowCurrencyTooltip(CurrencyType type)
    {
        balloon = balloon.OrNull() ?? Canvas!.Put(new MessageBallonController());
        balloon.ShowMessage(this[type], AngleDegrees.Up, "", Localization.Localize(UICoinHandler.GetCurrencyTypeDescLocalization(type)), lasts,
            messageType: MessageBallonController.MessageBalloonType.DescOnly);
    }

    void Follow()
    {
        foreach (var type in UICoinHandler.Kept)
            if (this[type].Amount != Shown(type))
                this[type].Amount = Shown(type);
    }
}
