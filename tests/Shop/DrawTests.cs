/*
 * Plays through the drawing of cards that follows a match, once between two peers on a wire and
 * twice with a panel alone in a canvas. In the first test a Dealer answers at the lobby's peer
 * while a script presses through the panel at the player's. The counters and flags are static and
 * each peer has its own, so they are read from within the peer that wrote them. The other two
 * tests have no lobby: no card comes, and the panel must still go on.
 */
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>The cards after a match with others lie at the lobby, and the player draws them there.</summary>
public sealed class DrawTests : InWorld
{
    /// <summary>
    /// Two copies a draw: one free and one paid draw together make the 4 that the first test
    /// expects.
    /// </summary>
    const string card = """{"itemType": "items", "itemID": "hot_pants", "quantity": "2", "rarity": "common", "category": "legs", "level": "1", "new": "1"}""";

    /// <summary>Each peer has his own.</summary>
    static Link link = null!;
    /// <summary>
    /// Only the Dealer raises these, so they count what reached the lobby and not what was pressed.
    /// </summary>
    static int asked, paid;
    static bool isHome, isSoldOut;

    /// <summary>
    /// Five different prices show by the number alone which place in the row was taken. The
    /// replacement rests on the exact spelling of the row in the document, spaces included; without
    /// a match the prices would stay as they are.
    /// </summary>
    static string DearerEachTime => Documents.BuiltIn("league_decks.json").Replace("[1, 1, 1, 1, 1]", "[5, 10, 15, 25, 40]");

    /// <summary>The lobby's end, as far as cards go.</summary>
    sealed class Dealer
    {
        [Message(Sender.Anyone)]
        void RequestStatus(int id, LinkPeer from) =>
            from.getPlayerStatus(AfterGameCardsManager.PlayerState.recievedCards, """{"cards_to_draw": "1", "cards_for_sale": "1", "deck_type": "battle2Deck"}""");

        [Message(Sender.Anyone)]
        void DrawCard(int id, LinkPeer from)
        {
            asked++;
            from.receiveCard(card);
        }

        [Message(Sender.Anyone)]
        void DrawExtraCard(int id, LinkPeer from)
        {
            paid++;
            from.receiveCard(card);
        }
    }

    [Fact]
    public void One_card_is_free_the_last_one_costs_and_impatience_costs_nothing()
    {
        var wire = new Wire();
        var lobby = wire.Add("lobby", () =>
        {
            BitStreamCodecHelper.BitStreamCodecInit();
            link = Link.Host(Lobby.Port);
            link.Listen(new Dealer());
        });
        // Starts with no cards owned, so every copy counted at the end has come over the wire. The
        // items and decks are loaded before the client is made and connects.
        var ann = wire.Add("ann", () =>
        {
            Documents.Add();
            Localization.Open();
            CardsParamsCalculator.itemsJson = Json.Parse(Documents.BuiltIn("items.json"));
            CardsParamsCalculator.LoadDeckInfo(DearerEachTime);
            CardsParamsCalculator.ParseOwnedItems("[]");
            var client = ClientNetworkManagerNew.Make();
            (client.lobbyCommunicator.lobbyIP, client.lobbyCommunicator.customLobby) = ("localhost", true);
            client.connectToLobby();
        });
        wire.Run(1);
        ann.Do(() =>
        {
            (AccountUserLoginData.Instance.offlineMode, AccountUserLoginData.Instance.hard) = (false, 100);
            ClientNetworkManagerNew.Instance!.LoadCheckForCards(text =>
                new Canvas().Put(new CardPicksPanel(null, DrawingCardsManager.Read(text)!, () => isHome = true)));
        });
        wire.Run(1);
        // The second press on "card 1" and the one on "card 2" must ask for nothing more, since
        // one card is free. Likewise "buy 4", "buy card" and "buy 5" may bring only one paid draw
        // between them.
        ann.Do(() => new Script().Click("box").Wait(1).Click("card 1").Click("card 1").Click("card 2").Wait(2).Click("box").Click("buy 4").Wait(0.6f).Click("buy card").Click("buy 5").Wait(2)
            .Click("box").Wait(0.3f).Then(() => isSoldOut = World.Roots.OfType<Canvas>().All(canvas => !canvas.Below<PriceButton>().Any())).Click("card 1").Wait(0.5f).Click("close").Wait(0.2f).Click("continue")); // what was drawn can be looked at
        // The waits in the script add up to 6.6 seconds, so 12 leave room for the clicks too.
        wire.Run(12);
        Assert.Equal((1, 1), lobby.Ask(() => (asked, paid)));
        // The first one beyond the free ones costs 5.
        Assert.Equal((95, 4, true, true), ann.Ask(() => (AccountUserLoginData.Instance.hard, CardsParamsCalculator.GetCardObject("hot_pants")!.GetCardNumber(),
            isSoldOut, isHome)));
    }

    /// <summary>The services have dealt them all the same.</summary>
    [Fact]
    public void Free_cards_that_got_lost_count_for_the_price_of_the_next_one()
    {
        Documents.Add();
        CardsParamsCalculator.LoadDeckInfo(DearerEachTime);
        var table = new Canvas().Put(new CardPicksPanel(null, DrawingCardsManager.Read("""{"cards_to_draw": 2, "cards_for_sale": 4, "deck_type": "battle2Deck"}""")!, () => { }));
        new Script().Click("box").Wait(3).Click("card 1").Wait(1).Click("card 2").Wait(1).Finish();
        // 10 is the second price in the row. Distinct and Single demand that all the price buttons
        // agree on it.
        Assert.Equal("10", table.Below<PriceButton>().Select(button => button.Below<Label>().Last().Text).Distinct().Single());
    }

    [Fact]
    public void The_earlier_table_can_be_left_also_if_no_card_has_come()
    {
        Documents.Add();
        new Canvas().Put(new DrawingCardsPanel(DrawingCardsManager.Read("""{"cards_to_draw": 1, "deck_type": "battle2Deck"}""")!, () => isHome = true)).IsActive = true;
        new Script().Click("closed box").Wait(1).Click("flip 1").Wait(1).Click("back to town").Finish();
        Assert.True(isHome);
    }
}
