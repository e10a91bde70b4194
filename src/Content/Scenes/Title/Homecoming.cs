using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>The team is back on the square: it cheers under fireworks, or it rains and nobody looks at anybody.</summary>
static class Homecoming
{
    /// <summary>In a narrow window too the team fits between the plates at its sides.</summary>
    static readonly Shot view = new(new(0, 1.6f, 0), 9, 0.6f, 10.3f);

    /// <returns>The player's own hero is none for who only watched.</returns>
    public static (TownSquare Square, Toy? Own, Toy[] Friends) Build(bool isWon)
    {
        var square = TownSquare.Build();
        square.View.Begin(view);
        var cast = new SceneObject("cast");
        var players = GameVars.playersList.Where(player => player.gameTeam == GameVars.gameTeam).ToLookup(player => player.playerID == GameVars.playerID);
        var own = players[true].Select(player => Add(player, TownSquare.Middle)).FirstOrDefault();
        Toy[] friends = [.. players[false].Select(AddFriend)];

        if (isWon)
        {
            cast.Add<Festival>();
            Glory.Behind(cast, new(0, 1.7f, 5.4f));
            return (square, own, friends);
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
        return (square, own, friends);

        Toy AddFriend(PlayerInfo player, int number)
        {
            var side = number % 2 == 0 ? -1 : 1;
            var toy = Add(player, new(side * (1.75f + number / 2 * 1.35f), 0, 1.9f + number / 2 * 1.1f));
            toy.Heading = 180 + side * (isWon ? 14 : -34);
            return toy;
        }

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
