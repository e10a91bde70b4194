using Ruckus.Engine;

namespace Ruckus.Services;

/// <summary>The draw after a match with others: the lobby asks for the cards that the report has dealt, and saves what was drawn.</summary>
sealed class DrawRequests(Store store, Balance balance, Dealer dealer) : IRequests
{
    /// <summary>After a local match a client saves its card too: it came with the report already.</summary>
    public void Add(Requests requests) => requests.Post((Account _, KeepCards _) => { });

    /// <param name="players">{"players": [{"userID", "hero_name"}]}, one of them.</param>
    public Task<string> Claim(Json players) => store.Read(async read =>
    {
        var player = players["players"][0]["userID"].Int;
        if (await read.Find(player) is not { Draw: { } draw } account || draw.Cards.Exists(card => card.IsTaken))
            return new Json { ["error"] = "There are no cards." }.ToString();
        return Json.Array(new Json
        {
            ["cards"] = Json.Array([.. draw.Cards.Select(card => CardRecord.Of(balance, account, card.Id, card.Quantity))]),
            ["adventure"] = Json.Array(Records.Write(CardRecord.Story(account, players["players"][0]["hero_name"].Text))),
        }).ToString();
    });

    /// <summary>Credits cards of the open draw, each once: free ones first, then at the deck's price. Nothing else in the records is believed.</summary>
    /// <param name="playerCards">{"cards": [{"playerCards": {"userID", "cards": [card record]}}]}.</param>
    public Task Save(Json playerCards) => store.Change(async change =>
    {
        foreach (var entry in playerCards["cards"])
        {
            var account = await change.Account(entry["playerCards"]["userID"].Int);
            foreach (var card in entry["playerCards"]["cards"])
                Take(account, card["itemID"].Text, card["quantity"].Int);
        }
        return true;
    });

    void Take(Account account, string id, int quantity)
    {
        var draw = account.Draw ?? throw new Refusal(Reason.NotNow, "There are no cards to draw.");
        var card = draw.Cards.Find(one => one.Id == id && one.Quantity == quantity && !one.IsTaken)
            ?? throw new Refusal(Reason.NotYours, "This card isn't on the table.");
        var drawn = draw.Cards.Count(one => one.IsTaken);
        if (drawn >= draw.Free)
            account.Pay(Currency.Hard, balance.League(draw.League).Deck(draw.Deck)["redraw"][drawn - 1].Int);
        dealer.Credit(account, card);
    }
}
