/*
 * Shows one player's picture, name and four figures in a column, with a button that asks for
 * friendship. The owner calls setPlayer first, since it shows the button again, and then setInfo;
 * setMyHero follows only for the own player. The row does not befriend anybody itself but raises
 * addFriend with itself as argument, from which the listener reads playerID.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One player of the older result. The own hero stands out, and others can be asked to be friends.</summary>
public sealed class VictoryStats_Player_UI : Column
{
    const float larger = 1.5f;

    readonly Element HeroPanel, overlay, ring;
    readonly Image Hero;
    readonly Label playerName, kills, deaths, assists, grumpers;
    readonly Button addFriendBtn;

    public event Action<VictoryStats_Player_UI>? addFriend;

    public VictoryStats_Player_UI()
    {
        (Width, Gap, Align, Padding) = (170, 8, Align.Centre, 10);
        Children =
        [
            new Element
            {
                // A circle of 84 has a radius of 42; the margin of 5 leaves 74 for the picture,
                // hence its corner of 37. Change these together, and the corner in setMyHero too.
                Size = new(84),
                Children =
                [
                    new Element { Dock = Dock.Fill, Back = new() { Corner = 42 } }.As(out ring), new Image { Dock = Dock.Fill, Margin = 5, Corner = 37 }.As(out Hero),
                    new Element { Dock = Dock.Fill, Margin = 5, IsActive = false }.As(out overlay),
                ],
            }.As(out HeroPanel),
            new Label { HasTags = false, MaxSize = new(150, 24), Overflow = Overflow.Shorten, Style = Theme.Body with { Weight = Weight.Black } }.As(out playerName),
            new Row { Gap = 10, Children = [Figure(out kills), Figure(out deaths), Figure(out assists), Figure(out grumpers)] },
            new Button { Name = "add friend", Icon = Icons.Plus, Size = new(44, 38), Style = Theme.Positive.ForIcon with { IconSize = 15 }, Clicked = OnAddFriend }.As(out addFriendBtn),
        ];
    }

    public int playerID { get; private set; }

    static Label Figure(out Label figure) => figure = new() { Width = 26, Align = Align.Centre, Style = Theme.Number with { Size = 16 } };

    public void setPlayer(int playerID, string name, Sprite? hero, GameVars.GameTeam team)
    {
        (this.playerID, playerName.Text, Hero.Sprite) = (playerID, name, hero);
        // A spectator has no side of his own, so the teams get separate colours then; a team that
        // is neither A nor B gets white.
        ring.Tint = team switch
        {
            GameVars.GameTeam.TeamA => GameVars.spectateMode ? GameVars.teamA_MiniMapColor_Spectator : GameVars.teamAlly_MiniMapColor,
            GameVars.GameTeam.TeamB => GameVars.spectateMode ? GameVars.teamB_MiniMapColor_Spectator : GameVars.teamEnemy_MiniMapColor,
            _ => Colour.White,
        };
        addFriendBtn.SetActive(true);
    }

    public void setMyHero()
    {
        addFriendBtn.SetActive(false);
        overlay.Back = new() { Fill = GameVars.heroOverlayBackgroundColor, Corner = 37 };
        overlay.SetActive(true);
        // Multiplies the present scale, so a second call on the same row would make it 2.25
        // instead of 1.5.
        HeroPanel.Scale *= larger;
    }

    public void setInfo(StatsData stats) =>
        (kills.Text, deaths.Text, assists.Text, grumpers.Text) = ($"{stats.Kills}", $"{stats.Deaths}", $"{stats.Assists}", $"{stats.Minions}");

    void OnAddFriend()
    {
        addFriend?.Invoke(this);
        // Hidden after the first press, so a player is asked once until setPlayer is called again.
        addFriendBtn.SetActive(false);
    }
}
