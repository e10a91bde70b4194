/*
 * Shows one hero at a time, and Refresh may be called as often as wished, with the same hero or
 * another. Name, picture and role are set only when the type of hero changes, health and
 * experience at each call, and the figures at most four times a second. HeroStatsUtils works out
 * the figures for everyone in the match, and each HeroStatLine shows this hero's own against the
 * highest.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A hero's name, role and state, and its figures by what they are good for. A full bar is the best of this match.</summary>
public sealed class HeroStatsInfoPanel : Column
{
    const float face = 84, countedEvery = 0.25f;

    static readonly HeroStatsUtils.StatsClass[] kinds = [HeroStatsUtils.StatsClass.Defence,
        HeroStatsUtils.StatsClass.Offence, HeroStatsUtils.StatsClass.Utility];

    /// <summary>
    /// Uses the common instance while there is one, and otherwise makes its own on a new scene
    /// object.
    /// </summary>
    readonly HeroStatsUtils figures = HeroStatsUtils.instance.OrNull() ?? new SceneObject("hero figures").Add(new HeroStatsUtils());
    readonly Image heroimage;
    readonly Label heroName, heroRoleText, hpText, expText;
    readonly Grid heroClassStatsList;
    /// <summary>
    /// Holds the same lines as the grid, by figure. Refresh looks them up here, so a figure that
    /// LinesOf did not name for these kinds would throw.
    /// </summary>
    readonly Dictionary<HeroStatsUtils.Stat, HeroStatLine> lines = [];
    /// <summary>
    /// With countAgain it remembers whose figures are on show and until when they will do.
    /// </summary>
    HeroInfo? counted;
    double countAgain;

    public HeroStatsInfoPanel()
    {
        Gap = 10;
        Children = [Head(out heroimage, out heroName, out heroRoleText, out hpText, out expText),
            new Grid { Columns = 3, Gap = 8 }.As(out heroClassStatsList)];
        // One pass fills both the dictionary and the grid, in the order of kinds: defence,
        // offence, utility.
        heroClassStatsList.Children = [.. kinds.SelectMany(HeroStatsUtils.LinesOf).Select(stat => lines[stat] = new HeroStatLine(stat))];
    }

    static Row Head(out Image picture, out Label name, out Label role, out Label health, out Label experience)
    {
        var title = new Row
        {
            Gap = 12,
            Children = [new Label { Style = Theme.Heading with { Size = 28 } }.As(out name),
                new Label { Padding = (10, 2), Style = Theme.Small with { Colour = Colour.White, Outline = 0.1f, Upper = true } }.As(out role)],
        };
        var sums = new Row { Gap = 20, Children = [Sum("stat_health", out health), Sum("stat_experience", out experience)] };
        return new()
        {
            Gap = 14,
            Children =
            [
                new Element
                {
                    Size = new(face), Back = new() { Fill = Theme.Gold, Corner = 16 },
                    Children = [new Image { Dock = Dock.Fill, Margin = 3, Corner = 13 }.As(out picture)]
                },
                new Column { Grow = 1, Gap = 4, Align = Align.Start, Children = [title, sums] },
            ],
        };
    }

    static Row Sum(string key, out Label value) => new()
    {
        Gap = 6, Children = [new Label { Key = key, Style = Theme.Small with { Colour = Theme.Paper } },
            value = new Label { Style = Theme.Number with { Size = 18 } }],
    };

    public void Refresh(HeroInfo hero)
    {
        var role = HeroStatsUtils.GetHeroRole(hero.heroType);
        // The key of the name doubles as the memory of which type is shown, so picture and role
        // are not set again at each call.
        if (heroName.Key != $"hero_{hero.heroType}")
        {
            (heroName.Key, heroimage.Sprite) = ($"hero_{hero.heroType}", Pictures.Hero(hero.heroType));
            (heroRoleText.Key, heroRoleText.Back) = ($"role_{role}", new() { Fill = HeroStatsUtils.GetRoleColor(role), Corner = 9 });
        }
        hpText.Text = Of(hero.health, hero.maxHealth);
        // At the highest level there is nothing left to gain, so words replace the two numbers.
        expText.Text = ActorAttributeUtil.IsLevelMax(hero.level) ? Localization.Localize("max_level") : Of(hero.Experience.Value, hero.Experience.MaxValue);
        // Counting goes through all heroes for each kind, hence the pause. Another hero is counted
        // at once, or the panel would show the figures of the one before.
        if (hero == counted && Clock.Real < countAgain)
            return;
        (counted, countAgain) = (hero, Clock.Real + countedEvery);
        foreach (var kind in kinds)
        {
            // One list of figures for each hero. They are compared by position below, so the lists
            // must have the same figures in the same order for all.
            var all = GameVars.heroesList.ConvertAll(other => figures.GetHeroStatBasedOnHero(kind, other));
            foreach (var (at, stat) in figures.GetHeroStatBasedOnHero(kind, hero).Index())
                lines[stat.type].Show(stat.rawValue, all.Max(other => other[at].rawValue));
        }
    }

    static string Of(float value, float maximum) => $"{Localization.Number(value)} / {Localization.Number(maximum)}";

    /// <summary>One figure of the hero, if he has any of it.</summary>
    sealed class HeroStatLine : Column
    {
        readonly Label value;
        readonly Bar bar;

        public HeroStatLine(HeroStatsUtils.Stat stat)
        {
            (Gap, Padding, Back) = (3, (9, 5, 9, 8), Theme.Well);
            Children =
            [
                new Row
                {
                    Gap = 4,
                    Children =
                    [
                        new Image(Pictures.Find($"stat_{stat}".ToLowerInvariant())) { Size = new(24), Margin = (-4, 0, 0, 0) },
                        new Label
                        {
                            Key = $"{stat}", Grow = 1, Height = 22, Fits = true, Overflow = Overflow.Run,
                            Style = Theme.Small with { Colour = Theme.Paper, Size = 15 }
                        },
                        new Label { Style = Theme.Number with { Size = 20 } }.As(out value),
                    ],
                },
                new Bar { Height = 7 }.As(out bar),
            ];
        }

        public void Show(float now, float best)
        {
            // Anything less would be written as 0, so the line is hidden instead.
            SetActive(now >= 0.05f);
            // Small figures keep one decimal, as 3.14 becomes 3.1; from 10 on they are whole, as
            // 12.7 becomes 13.
            value.Text = Localization.Number(now, now < 10 ? "0.#" : "N0");
            // 30 against a best of 120 fills a quarter. If nobody has any of it the bar is empty,
            // which also avoids dividing by zero.
            bar.Value = best > 0 ? now / best : 0;
        }
    }
}
