using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>All clans by their cups, with a search, and a field in which a new one gets its name.</summary>
public sealed class ClanListUI : Column
{
    readonly List<RankedClan> clans;
    readonly Element list;
    readonly InputField name;
    readonly NameSearch looking;
    List<RankedClan>? shown;
    string asked = "";

    /// <summary>For the gallery.</summary>
    internal static List<RankedClan> Examples =>
    [
        new() { name = "Löwenherz", goldCup = 4, silverCup = 7, bronzeCup = 31, countMembers = 18 },
        new() { name = "Duck Patrol", goldCup = 1, silverCup = 2, bronzeCup = 12, countMembers = 50 },
    ];

    public ClanListUI(List<RankedClan> clans)
    {
        this.clans = clans;
        Gap = 12;
        Align = Align.Stretch;
        var found = new Button { Name = "found clan", Key = "clan_found", MinSize = new(210, 52), Style = Theme.Positive };
        found.Clicked = () => Found(found);
        Children =
        [
            new Row
            {
                Back = Theme.DarkCard, Padding = (14, 8), Gap = 12,
                Children =
                [
                    new Image(Icons.Friends) { Size = new(34) },
                    new InputField { Name = "clan name", HintKey = "clan_search", Grow = 1, Height = 50, Limit = Limits.ClanName.Most }.As(out name),
                    found
                ],
            },
            new Element { Grow = 1 }.As(out list),
        ];
        looking = new(this, Find);
        name.Changed = _ => Look();
        Show(clans);
    }

    /// <summary>Among those that are shown at once; soon after the last letter among all that there are.</summary>
    void Look()
    {
        var part = name.Text.Trim();
        Show([.. clans.Where(clan => clan.name.Contains(part, StringComparison.CurrentCultureIgnoreCase))]);
        if (part != "")
            looking.Begin();
        else
            looking.Stop();
    }

    void Find()
    {
        var part = name.Text.Trim();
        PHPCommunicator.Read(new RankedClans { type = "global", clanName = part }, found =>
        {
            if (this != null && name.Text.Trim() == part)
                Show(found);
        });
    }

    void Show(List<RankedClan> matching)
    {
        if (shown is not null && matching.SequenceEqual(shown))
            return;
        shown = matching;
        if (matching.Count == 0)
        {
            list.Children = [new EmptyNotice("toy_clanBuilding", clans.Count == 0 ? "clan_first" : "clan_none")];
            return;
        }
        var rows = new RecyclerList { Dock = Dock.Fill };
        rows.SetupEelementSize(PersonRow.Tall + 8);
        rows.Fill(matching, clan => RowOf(clan, clans.FindIndex(known => known.name == clan.name) + 1));
        list.Children = [rows];
    }

    Row RowOf(RankedClan clan, int place) => new()
    {
        Name = clan.name, Height = PersonRow.Tall, Padding = (14, 0, 18, 0), Gap = 14, Back = PlaceMark.Ground(place), Clicked = () => Open(clan.name),
        Children =
        [
            new PlaceMark(place, 52, Theme.Number with { Size = 22 }), new Image(Pictures.Find("toy_clanBuilding")) { Size = new(58) },
            new Label(clan.name) { HasTags = false, Grow = 1, Overflow = Overflow.Shorten, Style = Theme.Body with { Size = 20, Weight = Weight.Black } },
            new Image(Icons.Flag) { Size = new(30), IsActive = place is > 0 and <= 3 }, new Label
            {
                Key = "clan_members", Values = [clan.countMembers], Width = 150, Height = 24, Fits = true, Overflow = Overflow.Run, Style = Theme.Body with { Upper = true }
            }, new Image(Icons.Medal) { Size = new(26) },
            new Label(Localization.Number(CupPoints.Of(clan.goldCup, clan.silverCup, clan.bronzeCup))) { Width = 60, Style = Theme.Number },
        ],
    };

    /// <summary>Another clan's page, over this one. Nobody is followed by it who has gone elsewhere before the answer, or has pressed another clan.</summary>
    void Open(string clan)
    {
        asked = clan;
        PHPCommunicator.Read(new SeeClan { clanName = clan }, reply =>
        {
            if (this == null || !IsSeen || asked != clan || reply is not [var other, ..])
                return;
            asked = "";
            GuiOrganize.instance.OrNull()?.Put(ClanPageUI.Sheet(other));
        });
    }

    void Found(Button button)
    {
        var wanted = name.Text.Trim();
        if (RestrictParameters.WhyNot(wanted, Limits.ClanName) is { } fault)
        {
            name.Refuse();
            Hints.Tell(name, fault);
            return;
        }
        Deal.Make(new FoundClan { clanName = wanted }, 0, UICoinHandler.CurrencyType.soft, button, reply =>
        {
            var answer = reply[0];
            if (answer.success)
            {
                if (AccountUserLoginData.Instance._clanID == "") // else the lobby has told of it already
                    SoundManager.PlayOneOf("ui_welcome");
                AccountUserLoginData.Instance._clanID = answer.clanName;
            }
            else
                MessageBox.Show(MessageBox.Type.Info, wanted, Localization.Localize(answer.message));
            if (answer.success && this != null)
                GuiOrganize.Open<ClanPanelUI>()?.Renew();
        });
    }
}
