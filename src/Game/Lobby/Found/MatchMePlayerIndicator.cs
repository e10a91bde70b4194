/*
 * Builds the row for one player, with picture, flag, name, clan and a lamp at its end. It opens in
 * the waiting state; the SetPlayer methods then exchange only the background and the lamp, through
 * Show. The looks are static and shared by all rows. The row keeps its playerInfo, by which the
 * accept panel finds the place that an answer belongs to.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A place of the ten in a match that was found: who he is, and whether he has answered.</summary>
public sealed class MatchMePlayerIndicator : Row
{
    const float tall = 66, face = 50;

    /// <summary>
    /// Static fields are set in the order in which they stand. The waiting look needs this colour,
    /// and State reads the waiting look for the other three, so moving any of them up would use a
    /// value not yet set.
    /// </summary>
    static readonly Colour gray = 0x8C88A4;

    /// <summary>The lamp of each state, and how strongly it colours the place.</summary>
    static readonly (Colour Lamp, Surface Back)
        waiting = (gray, Theme.DarkCard with { Corner = 16, Edge = Colour.White.With(0.12f), EdgeWidth = 2 }),
        ready = State(0x74B734), mine = State(0xFBC912), cancelled = State(0xFF2A2A);

    readonly Element bulb;

    public MatchMePlayerIndicator(LobbyPlayerInfo player)
    {
        playerInfo = player;
        Name = player.heroName;
        Height = tall;
        Padding = (10, 0, 14, 0);
        Gap = 12;
        Children =
        [
            new Image(Pictures.Find(player.avatar_id)) { Size = new(face), Corner = 14 },
            new Column
            {
                Grow = 1, Align = Align.Start, Gap = 0,
                Children =
                [
                    new Row
                    {
                        Gap = 7,
                        Children =
                        [
                            new Image(Pictures.Flag(player.country)) { Size = new(24), IsActive = player.country != "" },
                            new Label(player.heroName)
                            {
                                HasTags = false, Height = 25, MaxSize = new(160, 25), Overflow = Overflow.Shorten,
                                Style = Theme.Body with { Weight = Weight.Black }
                            },
                        ],
                    },
                    new Label(player.clanName)
                    {
                        HasTags = false, Height = 20, Overflow = Overflow.Shorten, Style = Theme.Small,
                        IsActive = player.clanName is not ("" or ClanInfo.None)
                    },
                ],
            },
            new Element { Size = new(22) }.As(out bulb),
        ];
        // Has to follow Children, where the bulb is made that Show colours. Nobody has answered
        // yet, so it isn't Answer.
        Show(waiting);
    }

    public LobbyPlayerInfo playerInfo { get; }

    public void SetPlayerWainting() => Show(waiting);
    public void SetPlayerReady() => Answer(ready);
    public void SetPlayerAsMine() => Answer(mine);
    public void SetPlayerCanceld() => Answer(cancelled);

    void Answer((Colour, Surface) state)
    {
        Show(state);
        this.Thank(0.05f);
        bulb.Thank(0.5f);
    }

    void Show((Colour Lamp, Surface Back) state)
    {
        Back = state.Back;
        // A corner of 11 is half the bulb's size of 22, which makes it round.
        bulb.Back = new() { Fill = state.Lamp.Lighter(0.35f), FillBelow = state.Lamp, Corner = 11, Edge = Colour.White.With(0.85f), EdgeWidth = 2 };
    }

    /// <summary>
    /// Takes corner and edge width from the waiting look and mixes in the colour, with 0.42 above
    /// and 0.3 below. Theme.DarkCard must have a FillBelow, or setting up this type fails.
    /// </summary>
    static (Colour, Surface) State(Colour colour) => (colour, waiting.Back with
    {
        Fill = Theme.DarkCard.Fill.Mix(colour, 0.42f), FillBelow = Theme.DarkCard.FillBelow!.Value.Mix(colour, 0.3f), Edge = colour,
    });
}
