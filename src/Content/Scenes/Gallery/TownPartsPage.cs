/*
 * Lays out the building blocks of the town in one scrolling column, with made-up values picked so
 * that different states stand side by side. The constructor calls one method per row, and those
 * methods wrap their parts with Line. Nearly all of it is fixed once built; the card that turns
 * and the awaited box react to clicks. The buttons from Answers drive that box, which is why it is
 * a field while the other parts are made in place.
 */
using Ruckus.Engine;
using Ruckus.Game;
using static Ruckus.Game.CardsParamsCalculator;

namespace Ruckus.Content;

/// <summary>What the pages of the town are made of, each part in its states.</summary>
[Page("Parts of the town")]
sealed class TownPartsPage : Element
{
    /// <summary>
    /// Made by the field initialiser, before the constructor body runs, because Answers binds its
    /// buttons to it and the column then takes the same object as its last child.
    /// </summary>
    readonly Awaited awaited = new() { Height = 260, Back = Theme.Well };

    public TownPartsPage()
    {
        Dock = Dock.Fill;
        Children =
        [
            new PageGround(Ruckus.Game.Quarter.Contests),
            new Scroll
            {
                Dock = Dock.Fill, Content = new Column
                {
                    Padding = (20, 16, 24, 24), Gap = 16,
                    Children = [Cards(), Offers(), Figures(), Days(), Goals(), Road(), Answers(), awaited]
                },
            },
        ];
    }

    static Row Cards()
    {
        // Kept in a variable since its own click handler has to refer to it.
        var turning = new TurningCard(new CardFace(new("toy_garden_clogs", "quests", ItemRarity.common, 2, 3, 4)));
        turning.Clicked = () => turning.TurnOver();
        return Line(
            new CardFace(new("toy_propeller_cap", "soft_name", ItemRarity.common, 5, 12, 20)),
            new CardFace(new("toy_disco_afro", "hard_name", ItemRarity.rare, 4, 10, 10)),
            new CardFace(new("toy_planet_ring", "dust_rare_name", ItemRarity.epic, 1, 1, 3) { IsNew = true }),
            new CardFace(new("toy_toaster", "quests", ItemRarity.rare, 6, 3, 40) { IsWorn = true }),
            new CardFace(new("toy_grand_turban", "soft_name", ItemRarity.epic)), new CardFace(new("toy_bacon_vest", "hard_name", ItemRarity.common, 12)),
            new AmountCard("soft", 450, 0xD9A03C), turning);
    }

    /// <summary>
    /// One tile has a price and a ribbon, the other gets null for the price and no ribbon, so both
    /// forms of the tile can be compared.
    /// </summary>
    static Row Offers() => Line(
        new OfferTile("toy_toaster", "quests", Tones.Rare, new PriceButton("soft", 1800, 2400), new Ribbon("quests", Ribbon.Less)) { Width = 204 },
        new OfferTile("toy_bacon_vest", "hard_name", Tones.Common, null) { Width = 204 },
        new Contents(("soft", "450"), ("toy_deck_box_4", "18"), ("commonDust", "30")),
        new RewardPop("soft", 1200), new RewardPop("toy_deck_box_3", 1));

    /// <summary>
    /// The stars run through 2, 4 and 8 of 9, and a smaller set with ranks. The flags fill two
    /// lines: ten codes in five columns.
    /// </summary>
    static Row Figures() => Line(
        new Column { Gap = 6, Align = Align.Start, Children = [new Stars(2, 9), new Stars(4, 9), new Stars(8, 9), new Stars(3, 5, ranks: 1, size: 26)] },
        new Element { Size = new(260, 44), Children = [new CheckpointSlider(2, 4) { Dock = Dock.Fill }] },
        new Grid
        {
            Cell = new(48, 38), Columns = 5, Gap = 8,
            Children = [.. ((string[])["BR", "JP", "GB", "TR", "US", "SE", "IN", "FR", "CZ", "AF"]).Select(code => new CountryFlag(code))],
        },
        new Column
        {
            Width = 420, Gap = 4,
            Children = [new ValueRow("hero_butcher", "soft_name", 96, 112, 160, 0xF07A4C), new ValueRow("power_shield", "hard_name", 34, 22, 80, 0x4CB8F0)],
        });

    /// <summary>
    /// The second number stays at 4 while the first goes 3, 4, 5, 7, which gives a day before it,
    /// the day itself and two after it. The last has an empty amount and is marked as grand.
    /// </summary>
    static Row Days() => Line(
        new DayTile(3, 4, "hard", "× 10", 170) { Width = 150 }, new DayTile(4, 4, "soft", "× 400", 170) { Width = 150 },
        new DayTile(5, 4, "rareDust", "× 8", 170) { Width = 150 }, new DayTile(7, 4, "toy_glider_skin_7", "", 170, isGrand: true) { Width = 170 });

    /// <summary>
    /// Three goals for three states: 3 of 3 is reached, 18 of 30 is under way, and 10 of 10 is
    /// reached and already taken.
    /// </summary>
    static Row Goals() => Line(
        new Column
        {
            Width = 560, Gap = 8,
            Children =
            [
                new GoalRow("toy_tower0", "quests", 3, 3, [("soft", 120), ("key", 2)]),
                    new GoalRow("toy_minion1", "quests", 18, 30, [("soft", 80), ("key", 1)]),
                new GoalRow("toy_plant_range", "quests", 10, 10, [("soft", 60)], isTaken: true),
            ],
        },
        new Element
        {
            Size = new(560, 320),
            Children =
            [
                new Podium(0.65f, ("zedu_skin_1", "King of the Grill", "4 139"), ("mimi_skin_1", "Mia Müller", "4 078"), ("bo_ban_skin_1", "Panda Express", "4 017"))
                {
                    Dock = Dock.BottomCentre,
                },
            ],
        });

    /// <summary>
    /// Twelve steps with a pair of rewards each, growing with the step: step 1 gives 50 soft and 1
    /// hard, step 12 gives 600 soft and 12 hard. The callback does nothing, so a click on the
    /// sample has no effect from here.
    /// </summary>
    static TournamentGlobalRewards Road() => new(
    [
        .. Enumerable.Range(1, 12).Select(step => (new TrackReward("soft", step * 50), new TrackReward("hard", step)))
    ], 5, (3, 2), true, (_, _) => { }) { Height = 380 };

    /// <summary>
    /// Not static like the other rows, because its buttons act on the awaited box of this page.
    /// They can be pressed in any order, each putting the box into another state.
    /// </summary>
    Row Answers() => Line(
        Act("loading", awaited.Wait), Act("nothing", () => awaited.ShowNothing(new("toy_clanBuilding", "not_found"))),
        Act("failure", () => awaited.Fail(() => { })), Act("arrived", () => awaited.Show(new Label("Here it is.") { Align = Align.Centre })));

    static Row Line(params Element[] parts) => new() { Gap = 20, Align = Align.Start, Children = parts };

    /// <summary>
    /// The with expression copies Theme.Cool, so the tighter padding stays with these buttons and
    /// the shared style keeps its own.
    /// </summary>
    static Button Act(string name, Action act) => new(name) { Name = name, Style = Theme.Cool with { Padding = (14, 7) }, Clicked = act };
}
