/*
 * Builds one button for each hero, keeps them in a dictionary by hero type, and repaints them from
 * the shared GameVars state when Refresh is called. Choices go out through the callbacks, so
 * Refresh has to run after GameVars has changed for the buttons to show it.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>All heroes, the three powers, and the gliders. What a team mate has taken can't be taken again, and nothing changes before the room says so.</summary>
sealed class HeroChoice : Column
{
    const float tile = 58;

    readonly Dictionary<GameVars.TypeOfHero, HeroSelectButton> tiles = [];

    internal HeroChoice(Action<GameVars.TypeOfHero> choose, Action<GameVars.LobbyAbility> changePower, Action<int> changeGlider)
    {
        (Dock, Position, Padding, Gap, Align, Back) = (Dock.BottomCentre, new(0, 14), (16, 12), 10, Align.Centre, Theme.Panel);
        Children =
        [
            new Grid { Columns = 8, Gap = 6, Cell = new(tile), Children = [.. GameVars.AllHeroes.Select(hero => tiles[hero] = new(hero, choose))] },
            new Row
            {
                Gap = 14,
                Children = [new PowerChoice { Changed = changePower }, new GliderChoice { Size = new(tile - 12), Changed = changeGlider }],
            },
        ];
    }

    internal void Refresh()
    {
        var isLocked = GameVars.playerInfo?.isLockedIn == true;
        foreach (var (hero, button) in tiles)
        {
            var isMine = hero == GameVars.gameHero;
            // The own hero is ruled out first, as the player's own entry in the list would match
            // it. The other team may hold the same hero.
            var isTaken = !isMine && GameVars.playersList.Exists(player => player.heroType == hero && player.gameTeam == GameVars.gameTeam);
            button.SetSelected(isMine);
            button.IsUsable = !isTaken && (!isLocked || isMine);
            // Taken goes before locked: after locking in, a team mate's hero shows at 0.35, a free
            // one at 0.6, the own at 1.
            button.Alpha = isTaken ? 0.35f : isLocked && !isMine ? 0.6f : 1;
        }
    }
}
