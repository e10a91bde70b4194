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

    protected override string Invitation => "older_invite_customer";

    static Row addFriendToList(Dictionary<string, string> customer)
    {
        var hasRisen = bool.Parse(customer["reward"]);
        return new()
        {
            Name = customer["player_nickname"], Height = PersonRow.Tall, Padding = (12, 0, 14, 0), Gap = 14, Back = Theme.DarkCard, Children =
            [
                new FacePicture("avatar_1", 0, 52),
                new Column
                {
                    Grow = 1, Gap = 0, Children =
                    [
                        Line("older_customer_name", customer["player_nickname"]), Line("older_customer_clan", customer["clan_name"]),
                        Line("older_customer_level", customer["current_level"]),
                    ],
                },
                new Label($"+ {customer["next_level_reward"]}") { Style = Theme.Number },
                new Column
                {
                    IsActive = hasRisen, Align = Align.Centre,
                    Children =
                    [
                        new Label { Key = "older_level_up", Style = Theme.Small with { Colour = Tones.Ready } },
                        new Label(hasRisen ? $"+ {customer["reward_value"]}" : "") { Style = Theme.Number with { Colour = Tones.Ready } },
                    ],
                },
            ],
        };
    }

    static Row Line(string key, string value) => new()
    {
        Gap = 5, Height = 21, Children =
        [
            new Label { Key = key, Style = Theme.Small }, new Label(value) { HasTags = false, Grow = 1, Height = 20, Overflow = Overflow.Shorten, Style = Theme.Small with { Colour = Colour.White } },
        ],
    };
}
