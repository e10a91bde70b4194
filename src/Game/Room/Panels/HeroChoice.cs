using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>All heroes and the three powers. What a team mate has taken can't be taken again, and nothing changes before the room says so.</summary>
sealed class HeroChoice : Column
{
    const float tile = 58;

    static readonly Surface frame = new() { Fill = Theme.Ground.With(0.9f), Corner = 13 }, chosenFrame = frame with { Fill = Theme.Gold };

    static readonly IEnumerable<GameVars.TypeOfHero> heroes = Enum.GetValues<GameVars.TypeOfHero>().Where(hero => hero != GameVars.TypeOfHero.undefined);

    readonly Dictionary<GameVars.TypeOfHero, Button> tiles = [];

    internal HeroChoice(Action<GameVars.TypeOfHero> choose, Action<GameVars.LobbyAbility> changePower)
    {
        (Dock, Position, Padding, Gap, Align, Back) = (Dock.BottomCentre, new(0, 14), (16, 12), 10, Align.Centre, Theme.Panel);
        Children =
        [
            new Grid { Columns = 8, Gap = 6, Cell = new(tile), Children = [.. heroes.Select(Tile)] },
            new PowerChoice { Changed = changePower },
        ];

        Button Tile(GameVars.TypeOfHero hero) => tiles[hero] = new Button
        {
            Name = hero.ToString(), Back = frame, Sound = SoundType.HERO_CLICK_USE_HERO, Clicked = () => choose(hero),
            Children = [new Image(Pictures.Hero(hero)) { Dock = Dock.Fill, Margin = 4, Corner = 10, PassesPointer = true }],
        };
    }

    internal void Refresh()
    {
        var isLocked = GameVars.playerInfo?.isLockedIn == true;
        foreach (var (hero, button) in tiles)
        {
            var isMine = hero == GameVars.gameHero;
            var isTaken = !isMine && GameVars.playersList.Exists(player => player.heroType == hero && player.gameTeam == GameVars.gameTeam);
            button.Back = isMine ? chosenFrame : frame;
            button.IsUsable = !isTaken && (!isLocked || isMine);
            button.Alpha = isTaken ? 0.35f : isLocked && !isMine ? 0.6f : 1;
        }
    }
}
