using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One side of a match: a card for each hero, and what they have done and earned together.</summary>
public sealed class TeamHolderStatsPanel : Column
{
    readonly bool isLeft;
    readonly List<PlayerStatsTemplate> playerStatsList = [];
    readonly NumberLabel kills, gold;

    public TeamHolderStatsPanel(bool isLeft)
    {
        this.isLeft = isLeft;
        Width = 264;
        Gap = 7;
        Children =
        [
            new Row
            {
                Gap = 8, Padding = (6, 0),
                Children =
                [
                    new Image(Icons.Sword) { Size = new(22) }, new NumberLabel { Value = 0, Grow = 1, Style = Theme.Number }.As(out kills),
                    // Bots gather none on the player's own machine.
                    new Row
                    {
                        Gap = 8, IsActive = !NetworkUtils.IsDebug,
                        Children = [new NumberLabel { Value = 0, Style = Theme.Number }.As(out gold), new Image(Pictures.Coin) { Size = new(22) }],
                    },
                ],
            },
        ];
    }

    /// <summary>The own side stands on the left; who only watches sees team A there.</summary>
    bool IsMine(GameVars.GameTeam team) => SideColours.IsFriend(team) == isLeft;

    public void AddPlayer(HeroInfo hero)
    {
        if (IsMine(hero.gameTeam) && !playerStatsList.Exists(card => card.heroInfo == hero))
            playerStatsList.Add(Put(new PlayerStatsTemplate(hero)));
    }

    public void Refresh()
    {
        foreach (var card in playerStatsList.FindAll(card => card.heroInfo == null))
        {
            playerStatsList.Remove(card);
            card.Destroy();
        }
        playerStatsList.ForEach(card => card.Refresh());
        kills.Value = playerStatsList.Sum(card => card.heroInfo.statsData.Kills);
        gold.Value = GoldInstantiateManager.instance.OrNull()?.EarnedBy(IsMine(GameVars.GameTeam.TeamA) ? GameVars.GameTeam.TeamA : GameVars.GameTeam.TeamB) ?? 0;
    }
}
