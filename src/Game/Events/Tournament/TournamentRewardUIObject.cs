using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One of the tournament's stairs: how many wins it takes is cut into the stone, and what it brings stands on it.</summary>
sealed class TournamentRewardUIObject : Button
{
    public enum Standing { Ahead, Open, Taken, Blocked }

    const float tread = 20;

    static readonly Surface
        ahead = new() { Fill = 0x7A68D0, FillBelow = 0x43378C, Corner = 12, RoundBottom = false },
        done = ahead with { Fill = 0xF2B23C, FillBelow = 0xA8621E }, open = ahead with { Fill = 0x74CB5C, FillBelow = 0x2E7A42 },
        crown = ahead with { Fill = 0xD060C8, FillBelow = 0x6A2E88 };

    /// <summary>All but tiles, which lie there as they are.</summary>
    static readonly string[] sculpted = ["xp", .. Currencies.All.Except([Currency.HeroTiles, Currency.SkinTiles]).Select(Currencies.Picture)];

    /// <param name="index">From the lowest one up, which is 0.</param>
    public TournamentRewardUIObject(TournamentReward reward, int index, bool isLast, Standing standing)
    {
        var back = standing switch { Standing.Open => open, Standing.Ahead => isLast ? crown : ahead, _ => done };
        (Name, Back) = ($"prize {reward.Step}", back);
        Children =
        [
            .. Stone(back),
            new Label($"{reward.Step}")
            {
                Dock = Dock.BottomCentre, Position = new(0, -2), PassesPointer = true,
                Style = Theme.Title with { Size = 56 + index * 15, LineHeight = 1, Outline = 0, Drop = 0, Colour = Colour.White.With(0.2f) },
            },
            new Label($"x{Localization.Number(reward.Amount)}")
            {
                Dock = Dock.TopCentre, Position = new(0, -tread - 2), PassesPointer = true, IsActive = standing != Standing.Taken,
                Style = Theme.Number with { Size = isLast ? 34 : 29 }
            },
            new Image(standing == Standing.Taken ? Icons.Check : Icons.Lock)
            {
                Dock = standing == Standing.Taken ? Dock.TopCentre : Dock.TopRight, Position = new(standing == Standing.Taken ? 0 : -10, -28), Size = new(28),
                PassesPointer = true, IsActive = standing is Standing.Taken or Standing.Blocked
            },
            new NewsBadge(standing == Standing.Open ? -1 : 0) { Position = new(2, 6) },
        ];
    }

    /// <summary>The prize as a thing that can stand on a step.</summary>
    public static Sprite? PictureOf(TournamentReward reward) =>
        Pictures.Find(sculpted.Contains(reward.Picture) ? $"toy_prize_{reward.Picture}" : reward.Picture);

    /// <summary>The tread catches the light, and throws a shadow on the stone below it.</summary>
    static Element[] Stone(Surface back)
    {
        var (light, dark) = (back.Fill, back.FillBelow!.Value.Darker(0.25f));
        return
        [
            new()
            {
                Dock = Dock.TopStrip, Height = tread, PassesPointer = true,
                Back = new() { Fill = light.Lighter(0.5f), FillBelow = light.Lighter(0.28f), Corner = 12, RoundBottom = false }
            },
            new()
            {
                Dock = Dock.TopStrip, Height = 5, Margin = (0, tread, 0, 0), PassesPointer = true,
                Back = new() { Fill = dark.With(0.55f), FillBelow = dark.With(0), Corner = 0 }
            },
            new()
            {
                Dock = Dock.LeftStrip, Width = 7, Margin = (0, tread, 0, 0), PassesPointer = true,
                Back = new() { Fill = Colour.White.With(0.16f), FillBelow = Colour.White.With(0), Corner = 0 }
            },
        ];
    }
}
