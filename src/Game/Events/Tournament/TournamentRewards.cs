using Ruckus.Engine;
using Hero = Ruckus.Game.GameVars.TypeOfHero;

namespace Ruckus.Game;

/// <summary>One hero's way through the tournament: he stands on the step that he has reached, and a defeat stops him until it is bought off.</summary>
sealed class TournamentRewards : Element
{
    const float gap = 6, tall = 190;

    static readonly Surface[] backgroundColors =
    [
        new() { Fill = 0x0085CE, Corner = 12 }, new() { Fill = 0x0091D8, Corner = 12 }, new() { Fill = 0x13426F, Corner = 12 },
            new() { Fill = 0x183E62, Corner = 12 },
    ];

    /// <param name="claim">The step's reward flies from this button.</param>
    /// <param name="reset">The defeat is bought off.</param>
    public TournamentRewards(TournamentBase record, Hero hero, Action<Button> claim, Action<PriceButton> reset)
    {
        Name = "hero track";
        Dock = Dock.MiddleStrip;
        Height = 400;
        var rewards = record.GetTournamentHeroRewards((int)hero + 1);
        if (record.GetTournamentHero(hero) is not { } entry || rewards.Count == 0)
            return;
        var (reached, width, next) = (entry.progress.quantity, 1f / rewards.Count, record.NextOf(hero));
        Children = [.. rewards.Select((reward, index) => Step(reward, index))];
        if (reached < 1)
        {
            Put(new Label
            {
                Name = "what it takes", Key = "eventbanner_7_desc", Dock = Dock.TopStrip, Height = 400 - tall - 10, Margin = (40, 0), Align = Align.Centre,
                Fits = true, Style = Theme.Heading, PassesPointer = true
            });
            return;
        }
        var centre = (reached - 0.5f) * width;
        Put(new Image(Pictures.Find($"toy_{hero}_skin_0"))
        {
            Name = "reached", Anchor = Anchor.Between(centre, 0, centre, 0), Pivot = new(0.5f, 0), Position = new(0, tall + 24), Size = new(160),
                PassesPointer = true,
        });
        if (entry.progress.need_to_buy < 1)
            return;
        // On the side where there is room.
        var isLeft = reached > rewards.Count / 2;
        Put(new Row
        {
            Name = "defeat", Anchor = Anchor.Between(centre, 0, centre, 0), Pivot = new(isLeft ? 1 : 0, 0), Position = new(isLeft ? -78 : 78, tall + 76),
                Height = 64,
            Padding = (12, 0, 8, 0), Gap = 10, Back = Theme.Popup with { Fill = 0xE2574C, FillBelow = 0xB83A34, Edge = 0xFFB0A0 },
            Children =
            [
                new Image(Icons.Skull) { Size = new(36) },
                new PriceButton("hard", record.event_values.need_to_buy_price) { Name = "undo defeat", Size = new(104, 46), MinSize = new(104, 46) }
                    .Explained("tournament_redeem_title").As(out var price),
            ],
        }).PopIn(0.2f);
        price.Clicked = () => reset(price);

        Button Step(TournamentReward reward, int index)
        {
            var (isReached, state) = (reward.Step <= reached, entry.rewardStates.ElementAtOrDefault(reward.Step - 1));
            var isTaken = isReached && state == TournamentHeroProgressBase.claimed;
            var isOpen = isReached && state == 0 && next is not null;
            var tile = new Button
            {
                Name = $"prize {reward.Step}", Anchor = Anchor.Between(index * width, 0, (index + 1) * width, 0), Pivot = new(0.5f, 0), Position = new(0, 10),
                Margin = (gap / 2, 0), Height = tall, Back = backgroundColors[(isReached ? 0 : 2) + (index % 2 == 0 ? 1 : 0)],
                Children =
                [
                    new Image(Pictures.Find(reward.Picture))
                    {
                        Dock = Dock.TopCentre, Position = new(0, -18), Size = new(84), PassesPointer = true, Tint = Colour.White.With(isTaken ? 0.4f : 1),
                    },
                    new Label($"x{reward.Amount}")
                    {
                        Dock = Dock.BottomCentre, Position = new(0, 38), PassesPointer = true, Style = Theme.Number with { Size = 24 }
                    },
                    new Label($"{reward.Step}")
                    {
                        Dock = Dock.BottomCentre, Position = new(0, 10), PassesPointer = true, Style = Theme.Small with { Colour = Colour.White.With(0.7f) },
                    },
                    new Image(isTaken ? Icons.Check : Icons.Lock)
                    {
                        Dock = Dock.TopRight, Position = new(-6, -6), Size = new(26), Tint = isTaken ? Tones.Ready : Colour.White, PassesPointer = true,
                        IsActive = isReached && !isOpen,
                    },
                    new NewsBadge(isOpen ? -1 : 0) { Position = new(2, 4) },
                ],
            };
            if (isOpen) // whichever is pressed, the first one comes first
                tile.Clicked = () => claim(this.Below<Button>().First(one => one.Name == $"prize {next!.Step}"));
            return tile;
        }
    }
}
