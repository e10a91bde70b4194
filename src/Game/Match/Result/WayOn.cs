using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>From a result to wherever it leads: by way of what the day's event has brought, and by way of the cards.</summary>
/// <param name="page">It shows what comes, in place of the result.</param>
/// <param name="place">Where the box stands, if there is a place for it.</param>
sealed class WayOn(Element page, IBoxPlace? place, Action end)
{
    bool isForBooster;

    public void Go(GameOverInfo? rewards, bool isWon)
    {
        isForBooster = rewards is { IsForBooster: true };
        if (rewards?.eventRewards is { } ofEvent && (ofEvent.Sums.Any() || isWon && ofEvent.HasReward))
            page.Put(new GameEventsRewardsPanel(ofEvent, isWon, () => CheckCards(rewards)));
        else
            CheckCards(rewards);
    }

    /// <summary>They come with the rewards. Those of a match with others lie at the lobby.</summary>
    void CheckCards(GameOverInfo? rewards)
    {
        if (rewards is { cardsWon: > 0, cardsJson: { } deck } && Json.Parse(deck).Has("cards_list"))
            Draw(deck);
        else if (rewards is { cardsWon: > 0 } && ClientNetworkManagerNew.Instance.OrNull() is { } client)
        {
            page.Put(new Spinner { Dock = Dock.Centre });
            client.LoadCheckForCards(Draw);
        }
        else
            end();
    }

    void Draw(string? announcement)
    {
        if (page == null)
            return;
        if (DrawingCardsManager.Read(announcement) is { } cards)
            cards.TakePurse(() =>
            {
                if (page != null)
                    page.Children = [new CardPicksPanel(place, cards, end, isForBooster)];
            });
        else
            end();
    }
}
