using Ruckus.Engine;
using CurrencyType = Ruckus.Game.UICoinHandler.CurrencyType;

namespace Ruckus.Game;

/// <summary>Gems and dust come slowly: before the first purchase of a kind, in each run of the game, the player is asked whether he means it.</summary>
static class RareMoney
{
    static HashSet<string> Meant => AccountUserLoginData.Instance.Deals.Meant;

    /// <param name="deed">The key of what it is spent on.</param>
    /// <param name="buy">At once if there is nothing to ask, also for who is too poor: he hears that there.</param>
    internal static void Ask(string deed, int price, CurrencyType currency, Element by, Action buy)
    {
        if (currency == CurrencyType.soft || price == 0 || AccountUserLoginData.Instance.Purse(currency) < price || Meant.Contains(deed))
        {
            buy();
            return;
        }
        var box = by.Canvas!.Put(new MessageBoxRich());
        box.SetTextYES(Localization.Number(price), Pictures.Find(UICoinHandler.PictureOf(currency)));
        box.SetTextNo(Localization.Localize("CANCEL"));
        box.Show(MessageBox.Type.Answer, Localization.Localize(deed), Localization.Localize("rare_money"), yes =>
        {
            box.Destroy();
            if (!yes)
                return;
            Meant.Add(deed);
            buy();
        });
    }
}
