using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The three powers that every hero can have: one comes along to the next match, all can be raised.</summary>
public sealed class LobbyPowersPanel() : PowerCards("lobbyPowersBuilding", CardsParamsCalculator.CardType.lobbypowers,
    CityConstructor.BuildingType.lobbyPowersBuilding)
{
    [Page]
    static LobbyPowersPanel Example()
    {
        ItemInfoPanel.ItemsForExamples();
        var panel = new LobbyPowersPanel { IsActive = true };
        panel.SetOwnedItems("""[{"itemID": "shield", "level": 2, "quantity": 5, "new": 1}, {"itemID": "rangedHealth", "level": 1, "quantity": 1}]""");
        return panel;
    }

    private protected override IEnumerable<string> Catalogue => PowerChoice.Powers.Select(power => $"{power}");
    private protected override PowerItem NewItem() => new LobbyPowersItem();
    private protected override string Equipped => $"{PowerChoice.Chosen}";
    private protected override void Equip(string id) => PrefManager.SetSelectedLobbyPower(id);
}
