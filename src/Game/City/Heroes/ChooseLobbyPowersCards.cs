using Ruckus.Engine;
using Power = Ruckus.Game.GameVars.LobbyAbility;

namespace Ruckus.Game;

/// <summary>The three powers every hero can have, as things on pedestals that slide in one after the other. One of them is taken along.</summary>
public sealed class ChooseLobbyPowersCards : HubPage
{
    const float rotateWaitTime = 0.1f, deltaWaitTime = 0.2f, cardSpace = 30;

    readonly List<(ChooseLobbyPower Place, ShowCardAnimation Card)> lobbyCards = [];
    readonly float apart;

    public ChooseLobbyPowersCards() : base("lobbyPowersBuilding", Quarter.Heroes)
    {
        var wide = HubCanvas.IsNarrow ? 270 : 330;
        apart = wide + cardSpace;
        Body.Children =
        [
            new VerticalNavigationController(this, MainMenu.MenuOptions.heroPower) { Dock = Dock.TopLeft },
            new Element { Dock = Dock.TopCentre, Position = new(44, 0), Size = new(PowerChoice.Powers.Count * apart, ChooseLobbyPower.Tall) }.As(out var row),
        ];
        foreach (var power in PowerChoice.Powers)
        {
            var place = row.Put(new ChooseLobbyPower(power, wide, OnCardEqip, Raise));
            lobbyCards.Add((place, place.Add(new ShowCardAnimation { cardName = $"{power}" })));
        }
    }

    [Page]
    static ChooseLobbyPowersCards Example()
    {
        (AccountUserLoginData.Instance.Soft, AccountUserLoginData.Instance.hard) = (12450, 1380);
        CardsParamsCalculator.itemsJson ??= Json.Parse(Resources.Text("items") ?? "{}");
        var page = Opened(new ChooseLobbyPowersCards());
        page.ShowLevels(Json.Parse("""[{"itemID": "rangedHealth", "level": 4}, {"itemID": "shield", "level": 2}]"""));
        return page;
    }

    protected override void Refresh()
    {
        var (offset, delay) = (apart / 2, rotateWaitTime);
        foreach (var (_, card) in lobbyCards)
        {
            card.ShowCard(offset, delay);
            (offset, delay) = (offset + apart, delay + deltaWaitTime);
        }
        ShowChosen();
        if (!AccountUserLoginData.IsOffline)
            Deal.Read(new OwnedCards { userID = GameVars.playerID, itemType = $"{CardsParamsCalculator.CardType.lobbypowers}" }, ShowLevels);
    }

    protected override void Refit() => GuiOrganize.MakeAnew(this);

    /// <summary>As long as the services haven't said how far each one is, nothing is told of that.</summary>
    void ShowLevels(Json owned)
    {
        if (this == null)
            return;
        var levels = owned.ToDictionary(entry => entry["itemID"].Text, entry => entry["level"].Int);
        foreach (var (place, _) in lobbyCards)
            place.ShowLevel(Math.Max(1, levels.GetValueOrDefault($"{place.Power}")), CardsParamsCalculator.GetMaxLevel(CardsParamsCalculator.ItemRarity.common));
    }

    void OnCardEqip(Power power)
    {
        PrefManager.SetSelectedLobbyPower(power);
        ShowChosen();
    }

    static void Raise(Power power) => GuiOrganize.Open<LobbyPowersPanel>()?.Look($"{power}");

    void ShowChosen()
    {
        foreach (var (place, _) in lobbyCards)
            place.Show(place.Power == PowerChoice.Chosen);
    }
}
