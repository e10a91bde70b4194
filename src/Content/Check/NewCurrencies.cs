using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Currencies that stand in the contract alone: what the game still needs for them.</summary>
sealed class NewCurrencies : ICheck
{
    public IEnumerable<string> Run()
    {
        foreach (var currency in Currencies.All)
        {
            foreach (var (type, name) in new (Type, string)[]
            {
                (typeof(UICoinHandler.CurrencyType), currency.InPacks()), (typeof(Player_Data), currency.InRecord()),
                (typeof(SundaySmashData), currency.InRequests()),
            })
                if (type.GetField(name) is null)
                    yield return $"{type.Name} has no {name} for {currency}";
            if (!PictureBook.Has(currency.Picture()))
                yield return $"PictureBook has no {currency.Picture()} for {currency}";
        }
    }
}
