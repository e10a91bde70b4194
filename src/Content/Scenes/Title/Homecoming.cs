using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>The team is back on the square: it cheers under fireworks, or it rains and nobody looks at anybody.</summary>
static class Homecoming
{
    static readonly Shot view = new(new(0, 1.6f, 0), 9, 0.6f);

    /// <returns>The player's own hero; none for who only watched.</returns>
    public static Toy? Build(bool isWon, out TownSquare square)
    {
        square = TownSquare.Build();
        square.View.Begin(view);
        var cast = new SceneObject("cast");
        var team = GameVars.playersList.Where(player => player.gameTeam == GameVars.gameTeam).ToArray();
        foreach (var (number, mate) in team.Where(player => player.playerID != GameVars.playerID).Index())
        {
            var side = number % 2 == 0 ? -1 : 1;
            Add(mate, new(side * (1.75f + number / 2 * 1.35f), 0, 1.9f + number / 2 * 1.1f)).Heading = 180 + side * (isWon ? 14 : -34);
        }
        var own = Array.Find(team, player => player.playerID == GameVars.playerID) is { } me ? Add(me, TownSquare.Middle) : null;

        if (isWon)
        {
            cast.Add<Festival>();
            Glory.Behind(cast, new(0, 1.7f, 5.4f));
            return own;
        }
        var light = square.Light;
        light.SunColour = new(0.5f, 0.47f, 0.5f);
        light.FromSky = new(0.24f, 0.27f, 0.37f);
        light.FromGround = new(0.16f, 0.15f, 0.18f);
        light.Zenith = 0x46587C;
        light.Horizon = 0x98A4B8;
        cast.Child("rain", new(0, 8, 0)).Add(new Particles
        {
            Form = ParticleForm.Drop, Rate = 90, Life = 0.9f, Size = 0.09f, Grows = 1, Colour = 0xC4DCF4, Opacity = 0.7f,
            Room = new(8, 0.5f, 5), Way = new(-0.6f, -10, 0), Strays = 0.1f,
        });
        return own;

        Toy Add(PlayerInfo player, Vector3 place)
        {
            var toy = Toy.Add(cast, $"{player.heroType}_skin_{player.skin}", place);
            if (isWon)
                toy.Do("cheer");
            else
                toy.Sulk();
            return toy;
        }
    }
}
