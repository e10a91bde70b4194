using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

static partial class Arena3Lanes
{
    /// <summary>The town in peace, to be looked at behind a menu.</summary>
    public static void BuildView()
    {
        Ground.Build();
        var arena = new SceneObject("arena");
        BuildTown(arena);
        foreach (var side in (int[])[-1, 1])
        {
            Show("mainbase", new(side * cornerOfBase, 0, side * cornerOfBase), side < 0 ? 45 : 225);
            foreach (var lane in (Lane[])[Lane.Top, Lane.Mid, Lane.Bot])
                foreach (var (index, kind) in kinds.Index())
                    Show(kind.ToString(), PlaceOn(lane, side, index), side < 0 ? 45 : 225);

            void Show(string figure, Vector3 place, float heading)
            {
                var building = arena.Prop(figure, place, heading: heading);
                var colour = side < 0 ? TeamColours.Friend : TeamColours.Foe;
                building.Get<Figure>()!.TeamColour = colour;
                if (figure != "inhibitor")
                    building.Prop($"{figure}_gun", Figures.Get(figure).Mount).Get<Figure>()!.TeamColour = colour;
            }
        }
        new SceneObject("light").Add(new Daylight { MistFrom = 70, MistTo = 190, Mist = 0.6f });
        new SceneObject("camera").Add<Camera>().Object.Add<Stroll>();
    }

    /// <summary>Flies slowly round the middle of the town.</summary>
    sealed class Stroll : Component
    {
        const float degreesASecond = 2.2f, away = 44, height = 21, down = 24;

        protected override void Frame()
        {
            var heading = 205 + (float)Clock.Real * degreesASecond;
            var turned = Turn.Euler(down, heading, 0);
            Transform.Place(new Vector3(0, height, 0) - Vector3.Transform(new(0, 0, away), Turn.Heading(heading)), turned);
        }
    }
}
