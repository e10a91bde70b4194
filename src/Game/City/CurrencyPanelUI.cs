using Ruckus.Engine;
using CurrencyType = Ruckus.Game.UICoinHandler.CurrencyType;

namespace Ruckus.Game;

/// <summary>What the player can pay with, as the account has it. Without an account there is nothing to show.</summary>
public sealed class CurrencyPanelUI : BasePanel
{
    static readonly CurrencyType[] dusts = [CurrencyType.commonDust, CurrencyType.rareDust, CurrencyType.epicDust], shown = [.. dusts, CurrencyType.soft, CurrencyType.hard];

    const float lasts = 5;

    readonly Wallet wallet;
    MessageBallonController? balloon;

    /// <param name="withShop">Each purse has a button that leads to the shop.</param>
    public CurrencyPanelUI(bool withShop = false) : base("money")
    {
        PassesPointer = false;
        Children = [new Wallet([.. shown.Select(type => (UICoinHandler.PictureOf(type), Amount(type),
            withShop && !dusts.Contains(type) ? () => GuiOrganize.ComingSoon(this[type]) : (Action?)null))]).As(out wallet)];
        foreach (var type in shown)
            this[type].Clicked = () => Explain(type);
        ShowHideDust(false);
        Add<Follower>();
    }

    public Wallet.Purse this[CurrencyType type] => wallet[UICoinHandler.PictureOf(type)];

    /// <summary>For pages on which dust buys something.</summary>
    public void ShowHideDust(bool show)
    {
        foreach (var dust in dusts)
            this[dust].SetActive(show);
    }

    /// <summary>What it is good for, and where it comes from.</summary>
    void Explain(CurrencyType currency)
    {
        balloon = balloon.OrNull() ?? Canvas!.Put(new MessageBallonController());
        balloon.ShowMessage(this[currency], AngleDegrees.Up, "", Localization.Localize($"about_{(dusts.Contains(currency) ? "dust" : currency)}"), lasts,
            messageType: MessageBallonController.MessageBalloonType.DescOnly);
    }

    static int Amount(CurrencyType type) => AccountUserLoginData.IfAny?.Purse(type) ?? 0;

    /// <summary>The account books at once whatever is bought or won, so that looking at it is enough.</summary>
    sealed class Follower : ElementComponent
    {
        protected override void Frame()
        {
            base.Frame();
            var panel = (CurrencyPanelUI)Element;
            foreach (var type in shown)
                if (panel[type].Amount != Amount(type))
                    panel[type].Amount = Amount(type);
        }
    }
}
