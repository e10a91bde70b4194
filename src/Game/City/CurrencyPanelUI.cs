using Ruckus.Engine;
using CurrencyType = Ruckus.Game.UICoinHandler.CurrencyType;

namespace Ruckus.Game;

/// <summary>What the player can pay with, as the account has it. Without an account there is nothing to show.</summary>
public sealed class CurrencyPanelUI : BasePanel
{
    static readonly (string Picture, CurrencyType Type)[] shown = [("soft", CurrencyType.soft), ("hard", CurrencyType.hard)];

    const float lasts = 5;

    readonly Wallet wallet;
    MessageBallonController? balloon;

    /// <param name="withShop">Each purse has a button that leads to the shop.</param>
    public CurrencyPanelUI(bool withShop = false) : base("money")
    {
        PassesPointer = false;
        Children = [new Wallet([.. shown.Select(purse => (purse.Picture, Amount(purse.Type),
            withShop ? () => GuiOrganize.ComingSoon(this[purse.Type]) : (Action?)null))]).As(out wallet)];
        foreach (var (picture, _) in shown)
            wallet[picture].Clicked = () => Explain(picture);
        Add<Follower>();
    }

    public Wallet.Purse this[CurrencyType type] => wallet[shown.First(purse => purse.Type == type).Picture];

    /// <summary>What it is good for, and where it comes from.</summary>
    void Explain(string currency)
    {
        balloon = balloon.OrNull() ?? Canvas!.Put(new MessageBallonController());
        balloon.ShowMessage(wallet[currency], AngleDegrees.Up, "", Localization.Localize($"about_{currency}"), lasts,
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
            foreach (var (picture, type) in shown)
                if (panel.wallet[picture].Amount != Amount(type))
                    panel.wallet[picture].Amount = Amount(type);
        }
    }
}
