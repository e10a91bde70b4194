/*
 * Builds one card for each deed of a match and stacks the cards in a column. The constructor walks
 * the list once: View makes the card from Row and adds its explanation, then the card is pushed
 * aside and sent back on a timer of its own. The same list is kept, so that GetRewardSum can add
 * up the coins.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The special things that were done. They come in from the right, one after the other.</summary>
sealed class RewardHolder : Column
{
    const float delay = 0.2f, far = 3000, slides = 1.4f;

    /// <summary>
    /// Deed ids whose picture goes by another name. An id that is missing here is itself taken as
    /// the picture's name.
    /// </summary>
    static readonly Dictionary<string, string> pictures = new()
    {
        ["bombs"] = "notice_bomb", ["rescues"] = "power_shield", ["flags"] = "notice_flag_friend", ["doubles"] = "weapon_butcher_1",
        ["towers"] = "toy_tower1", ["camps"] = "toy_npc_park_1", ["heroes"] = "weapon_mimi_1", ["helps"] = "power_umbrella",
        ["blows"] = "weapon_invalidos_2", ["minions"] = "toy_minion1",
    };

    readonly List<Deed> rewards;

    public RewardHolder(List<Deed> rewards)
    {
        this.rewards = rewards;
        (Width, Gap) = (262, 10);
        foreach (var (index, reward) in rewards.Index())
        {
            var row = View(reward);
            // The holder keeps its 64 in the column while the card inside it moves, so the rows
            // below don't shift.
            Put(new Element { Height = 64, Children = [row] });
            row.Position = new(far, 0);
            // The wait grows with the index: the first card starts at once, the third after 0.4
            // seconds. A slide lasts 1.4 seconds, so several are under way together.
            row.Transform.After(index * delay, () => row.MoveTo(default, slides));
        }
    }

    /// <summary>
    /// Coins only; reward_count isn't in it. It is added up anew at each call.
    /// </summary>
    public int GetRewardSum => rewards.Sum(deed => deed.reward_soft);

    /// <summary>With its stars. The pointer on it tells what it was, and so does a click.</summary>
    static Row View(Deed deed)
    {
        var row = Row(deed).Explained($"reward_des_{deed.reward_id}");
        row.Clicked = () => Hints.Tell(row, $"reward_des_{deed.reward_id}");
        return row;
    }

    static Row Row(Deed deed) => new()
    {
        Name = deed.reward_id, Dock = Dock.Fill, Back = Theme.DarkCard, Padding = (8, 7, 12, 7), Gap = 10,
        Children =
        [
            new Image(Pictures.Find(pictures.GetValueOrDefault(deed.reward_id, deed.reward_id))) { Size = new(48), Corner = 12 },
            new Column
            {
                Grow = 1, Gap = 1,
                Children =
                [
                    new Label(Localization.Localize($"reward_{deed.reward_id}")) { Height = 22, Fits = true, Overflow = Overflow.Run,
                        Style = Theme.Body with { Size = 16, Weight = Weight.Black } },
                    new Row
                    {
                        Gap = 4,
                        Children =
                        [
                            .. deed.reward_soft > 0 ? Number(deed.reward_soft, Icons.Coin) : [],
                            .. deed.reward_count > 0 ? Number(deed.reward_count) : [],
                            .. Enumerable.Range(0, Stars(deed.reward_level)).Select(_ => new Image(Icons.Star) { Name = "star", Size = new(20) }),
                        ],
                    },
                ],
            },
        ],
    };

    /// <summary>
    /// Without a sign the image is switched off and the number stands alone, as it does for
    /// reward_count.
    /// </summary>
    static Element[] Number(int number, Sprite? sign = null) =>
    [
        new Image(sign) { Size = new(20), IsActive = sign is not null },
        new Label(Localization.Number(number)) { Style = Theme.Number with { Size = 17 }, Margin = (0, 0, 8, 0) },
    ];

    /// <summary>The stars of a level, from one to three; a fourth level begins anew.</summary>
    static int Stars(int level) => level < 1 ? 0 : (level - 1) % 3 + 1;
}
