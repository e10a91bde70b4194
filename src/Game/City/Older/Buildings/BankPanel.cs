using System.Globalization;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The bank's customers are friends whom the player has invited. Each brings him something with every level.</summary>
public sealed class BankPanel : ExtraPanel
{
    readonly Label noCustomerLabel;
    readonly Spinner loadingLabel;

    public BankPanel() : base("older bank", CityConstructor.BuildingType.bankBuilding)
    {
        Grid.Parent!.Put(new Label
        {
            Key = "older_no_customers", Dock = Dock.Centre, Width = 300, Align = Align.Centre, IsActive = false,
        }.As(out noCustomerLabel));
        Grid.Parent.Put(new Spinner { Dock = Dock.Centre, IsActive = false }.As(out loadingLabel));
    }

    public override void showFunctionality()
    {
        loadingLabel.SetActive(true);
        PHPCommunicator.SendForm("getBankCustomers", [], reply =>
        {
            if (this == null)
                return;
            loadingLabel.SetActive(false);
            try
            {
                constructAllParameters([.. CityConstructor.parseJSON(reply).OfType<Dictionary<string, string>>()]);
            }
            catch (Exception error) when (error is FormatException or KeyNotFoundException)
            {
                Log.Error($"These are no customers: {reply}");
            }
        }, (_, _) => loadingLabel.OrNull()?.SetActive(false)); // asked again when it is opened again
    }

    /// <summary>What the backend says; nothing is computed here.</summary>
    public void constructAllParameters(Dictionary<string, string>[] customers)
    {
        Grid.Fill(customers, addFriendToList);
        noCustomerLabel.SetActive(customers.Length == 0);
        isFuncionalityAlredyShowen = true;
    }

    static PersonRow addFriendToList(Dictionary<string, string> customer)
    {
        var (name, clan, next) = (customer["player_nickname"], customer["clan_name"], customer["next_level_reward"]);
        var hasRisen = bool.Parse(customer["reward"]);
        return new("avatar_1", int.Parse(customer["current_level"], CultureInfo.InvariantCulture), name,
            new Label(clan) { HasTags = false, Height = 20, Overflow = Overflow.Shorten, Style = Theme.Small }, rest:
        [
            new Label($"+ {next}") { Style = Theme.Number },
            new Column
            {
                IsActive = hasRisen, Align = Align.Centre,
                Children =
                [
                    new Label { Key = "older_level_up", Style = Theme.Small with { Colour = Tones.Ready } },
                    new Label(hasRisen ? $"+ {customer["reward_value"]}" : "") { Style = Theme.Number with { Colour = Tones.Ready } },
                ],
            },
        ]);
    }
}
