using Ruckus.Engine;
using CurrencyType = Ruckus.Game.UICoinHandler.CurrencyType;

namespace Ruckus.Game;

/// <summary>What the player can pay with, as the account has it. Without an account there is nothing to show.</summary>
public sealed class CurrencyPanelUI : BasePanel
{
    static readonly (string Picture, CurrencyType Type)[] shown = [("soft", CurrencyType.soft), ("hard", CurrencyType.hard)];

    readonly Wallet wallet;

    public CurrencyPanelUI() : base("money")
    {
        PassesPointer = false;
        Children = [new Wallet([.. shown.Select(purse => (purse.Picture, Amount(purse.Type), (Action?)null))]).As(out wallet)];
        Add<Follower>();
    }

    public Wallet.Purse this[CurrencyType type] => wallet[shown.First(purse => purse.Type == type).Picture];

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
