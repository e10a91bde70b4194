using Ruckus.Engine;
using Hero = Ruckus.Game.GameVars.TypeOfHero;
using Standing = Ruckus.Game.TournamentRewardUIObject.Standing;

namespace Ruckus.Game;

/// <summary>
/// One hero's way through the tournament: stairs with a prize on each. He stands on the step that he has reached, and a defeat stops him until it is bought off.
/// </summary>
sealed class TournamentRewards : Element
{
    /// <summary>Where the stairs begin, as a share of the width, and how high the lowest step is.</summary>
    const float start = 0.235f, low = 112;

    /// <summary>How much higher each next step is.</summary>
    static float Rise => HubCanvas.IsNarrow ? 56 : 42;

    /// <summary>So much of a picture is empty below the feet.</summary>
    const float air = 0.07f;

    static readonly Surface words = new() { Fill = 0xFBF4E2, FillBelow = 0xEFE3C8, Corner = 18, Shadow = 10, ShadowDrop = 4 };

    readonly List<TournamentReward> rewards;
    readonly TournamentReward? next;

    /// <param name="claim">The step's reward flies from this button.</param>
    /// <param name="reset">The defeat is bought off.</param>
    public TournamentRewards(TournamentBase record, Hero hero, Action<Button> claim, Action<PriceButton> reset)
    {
        Name = "hero track";
        Dock = Dock.Fill;
        rewards = record.GetTournamentHeroRewards((int)hero + 1);
        next = record.NextOf(hero);
        if (record.GetTournamentHero(hero) is not { } entry || rewards.Count == 0)
            return;
        var (reached, hasLost) = (entry.progress.quantity, entry.progress.need_to_buy > 0);
        Place(new Rays { Size = new(620), Colour = new Colour(1, 0.86f, 0.45f, 0.5f) }, Middle(rewards.Count - 1), HeightOf(rewards.Count - 1) - 246);
        Put(new Bunting());
        foreach (var (index, reward) in rewards.Index())
            PutStep(reward, index, StandingOf(reward, entry), isBesideHero: index == reached - 1, claim);
        if (reached < 1)
        {
            PutBeginner(hero);
            return;
        }
        PutFriends([.. record.hero_progress.Select(one => EnumUtils.ParseEnum<Hero>(one.name)).Where(one => one != hero && PlayerHeroList.CanPlay(one)).Take(3)],
            hasLost);
        var (at, foot) = (Middle(reached - 1), HeightOf(reached - 1));
        Place(Figure(hero, hasLost, 218), at, foot, hasLost ? 0 : 22).Name = "reached";
        if (hasLost)
            Place(Defeat(record.event_values.need_to_buy_price, reset), at, foot + 96, -74).Pivot = new(1, 0);
    }

    float StepWide => (1 - start) / rewards.Count;

    Standing StandingOf(TournamentReward reward, TournamentHeroProgressBase entry) => reward.Step > entry.progress.quantity ? Standing.Ahead
        : entry.rewardStates.ElementAtOrDefault(reward.Step - 1) switch
        {
            TournamentHeroProgressBase.claimed => Standing.Taken, 0 when next is not null => Standing.Open, _ => Standing.Blocked
        };

    /// <summary>The middle of a step, as a share of the width, and its upper edge.</summary>
    float Middle(int index) => start + (index + 0.5f) * StepWide;
    static float HeightOf(int index) => low + index * Rise;

    T Place<T>(T thing, float at, float high, float aside = 0) where T : Element
    {
        (thing.Anchor, thing.Pivot, thing.Position) = (Anchor.Between(at, 0, at, 0), new(0.5f, 0), new(aside, high + thing.Position.Y));
        return Put(thing);
    }

    void PutStep(TournamentReward reward, int index, Standing standing, bool isBesideHero, Action<Button> claim)
    {
        var (isLast, tall, at) = (index == rewards.Count - 1, HeightOf(index), Middle(index));
        var step = Put(new TournamentRewardUIObject(reward, index, isLast, standing)
        {
            Anchor = Anchor.Between(at - StepWide / 2, 0, at + StepWide / 2, 0), Pivot = new(0.5f, 0), Margin = (1, 0), Height = tall
        });
        if (standing == Standing.Open) // whichever is pressed, the first one comes first
            step.Clicked = () => claim(this.Below<TournamentRewardUIObject>().First(one => one.Name == $"prize {next!.Step}"));
        if (standing == Standing.Taken || isBesideHero && standing == Standing.Blocked)
            return;
        var size = isLast ? 178 : 118 + index * 7;
        Place(new Shade(size * 0.86f), at, tall - 22);
        var thing = new Image(TournamentRewardUIObject.PictureOf(reward)) { Size = new(isBesideHero ? size * 0.66f : size), PassesPointer = true };
        Place(thing, at, tall - 26, isBesideHero ? -54 : 0);
        if (isLast)
            Place(new Sparks { Size = new(190, 150), Rate = 7, SparkSize = 17 }, at, tall);
    }

    /// <summary>He stands at the foot of the stairs and says what it takes.</summary>
    void PutBeginner(Hero hero)
    {
        const float at = 0.105f;
        Place(new Shade(230), at, 2);
        Place(Figure(hero, isCalm: true, 336), at, 6).Name = "reached";
        Place(new Element
        {
            Name = "what it takes", Size = new(308, 80), Back = words, PassesPointer = true,
            Children =
            [
                new Tip { Dock = Dock.BottomLeft, Position = new(34, -17), Size = new(30, 18) },
                new Label
                {
                    Key = "eventbanner_7_desc", Dock = Dock.Fill, Margin = (18, 8), Align = Align.Centre, Fits = true,
                    Style = Theme.OnPaper with { Size = 20, Weight = Weight.Black, LineHeight = 1.15f }
                },
            ],
        }, at, 318, 166).PopIn(0.3f);
    }

    /// <summary>Those who stay below cheer, unless he has lost.</summary>
    void PutFriends(Hero[] friends, bool hasLost)
    {
        foreach (var (number, friend) in friends.Index())
        {
            var (at, isBehind) = (0.035f + number * 0.07f, number == 1);
            Place(new Shade(130), at, isBehind ? 22 : 2);
            Place(Figure(friend, hasLost, isBehind ? 178 : 190), at, isBehind ? 26 : 6);
        }
    }

    static Image Figure(Hero hero, bool isCalm, float size) => new(Pictures.Find($"{(isCalm ? "big" : "glad")}_{hero}_skin_{PrefManager.GetSelectedSkin(hero)}"))
    {
        Size = new(size), Position = new(0, -size * air), PassesPointer = true
    };

    static Row Defeat(int price, Action<PriceButton> reset)
    {
        var plate = new Row
        {
            Name = "defeat", Height = 66, Padding = (12, 0, 8, 0), Gap = 10, Back = Theme.Popup with { Fill = 0xE2574C, FillBelow = 0xB83A34, Edge = 0xFFB0A0 },
            Children =
            [
                new Image(Icons.Skull) { Size = new(40) },
                new PriceButton("hard", price)
                {
                    Name = "undo defeat", Size = new(104, 48), MinSize = new(104, 48), IsTooMuch = price > (AccountUserLoginData.IfAny?.hard ?? 0)
                }
                    .Explained("tournament_redeem_title").As(out var buy),
            ],
        };
        buy.Clicked = () => reset(buy);
        plate.PopIn(0.2f);
        return plate;
    }

    /// <summary>The corner of a balloon that points at who speaks.</summary>
    sealed class Tip : Element
    {
        protected override void Paint(Brush brush)
        {
            var area = Area;
            brush.Polygon([new(area.X, area.Max.Y), area.Max, new(area.X - 8, area.Y)], words.FillBelow!.Value);
        }
    }
}
