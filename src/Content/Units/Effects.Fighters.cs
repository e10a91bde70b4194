using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Hipster, Mimi and Invalidos.</summary>
static partial class Effects
{
    static SceneObject UmbrellaLightning()
    {
        const int links = 6;
        var effect = new HipsterLightning();
        var item = Area(effect, 10);
        effect.sky = item.Child("sky", new(0, 30, 0)).Transform;
        effect.lights = Flashes(item, links);
        effect.lights[0].lifetime = 0.4f;
        return item;
    }

    static SceneObject BigHammer()
    {
        const float radius = 3.5f;
        var item = Area(new MimmyBigHammer(), radius, isOnGround: true);
        AsWall(item.Prop("hammer", scale: 1.1f));
        item.Add(GroundMarks.Stain(radius, 0xFFC848));
        item.Add(new Particles
        {
            Form = ParticleForm.Puff, Burst = 40, Duration = 0.1f, FromRing = true, Room = new(1.2f, 0.1f, 1.2f), Colour = 0xE8DCC6, Size = 1,
            Grows = 1.4f, Outward = 6, Way = new(0, 1, 0), Drag = 0.85f
        });
        return item.Heard("hammer_lands");
    }

    static SceneObject Walls()
    {
        const int small = 3;
        const float lane = 12.5f; // from hedge to hedge, so that it reaches whomever it was aimed at
        var effect = new MimmyWall();
        var item = Alone(effect);
        effect.bigWall = Wall(item, "wall_big", lane);
        effect.smallWalls = [.. Enumerable.Range(0, small).Select(_ => Wall(item, "wall_small", 3.5f))];
        return item.Heard("wall_stands");
    }

    static MimmyWallSingle Wall(SceneObject parent, string figure, float width)
    {
        var item = parent.Child("wall");
        item.SetActive(false);
        item.Add(new BoxCollider { IsSensor = true, Size = new(width, 4, 1.8f), Centre = new(0, 1.5f, 0), Notices = Making.Units });
        item.Add(new Particles
        {
            Form = ParticleForm.Puff, Burst = (int)(4 * width), Duration = 0.1f, Room = new(width / 2, 0.1f, 0.6f), Colour = 0xE8DCC6, Size = 0.9f,
            Way = new(0, 1.2f, 0)
        });
        const float depth = 3.2f;
        return item.Add(new MimmyWallSingle
        {
            wall = AsWall(item.Prop(figure)).Transform,
            foot = item.Child("foot", new(0, 0.05f, -depth / 2)).Add(new GroundMark { Form = MarkForm.Strip, Reach = depth, Breadth = width + 0.8f, Fill = 0.2f })
        });
    }

    static SceneObject NitroDash()
    {
        var item = Area(new Nitro { _imageEffect = "bump" }, 1.8f);
        item.Get<SphereCollider>()!.Sweeps = true;
        item.Add(new Particles
        {
            Form = ParticleForm.Puff, RateByWay = 5, Room = new(0.5f, 0.2f, 0.5f), Colour = 0xFFC040, ColourAtEnd = 0xE2483A, Size = 0.9f,
            Glows = true, Life = 0.6f, Way = new(0, 1, 0)
        });
        item.Add(new Particles
        {
            Form = ParticleForm.Puff, RateByWay = 3, Room = new(0.4f, 0.1f, 0.4f), Colour = 0x8C86A0, Size = 0.9f, Grows = 1.6f, Life = 1,
            Way = new(0, 0.8f, 0)
        });
        return item;
    }

    static SceneObject Spots()
    {
        const int usual = 7; // a room may know this hero's figures only later
        var jack = GameVars.actorVars?.GetValueOrDefault("invalidos");
        var most = jack?["weapon2"]["specialParameters"]["numberOfPosts"].Select(posts => posts.Int).Append(usual).Max() ?? usual;
        var effect = new JackMessSpots();
        var item = Alone(effect);
        var holder = item.Child("holder");
        effect.spotHolder = holder.Transform;
        effect.spots = [.. Enumerable.Range(0, most).Select(_ =>
        {
            var spot = holder.Child("spot");
            spot.Add(new SphereCollider { IsSensor = true, Radius = 0.9f, Notices = Making.Units });
            spot.Prop("tomato", scale: 2.6f);
            spot.Add(new Particles
            {
                Form = ParticleForm.Drop, RateByWay = 0.9f, Room = new(0.2f), Colour = 0xE8484A, Size = 0.22f, Life = 0.45f, Way = default,
                Gravity = 8
            });
            var part = spot.Add(new JackMassSpot { mark = spot.Child("mark", new(0, -0.95f, 0)).Add(new GroundMark { Reach = 0.9f, Fill = 0.2f }) });
            spot.SetActive(false);
            return part;
        })];
        effect.spots[0].Object.Heard("spots_circle", goesOn: true);
        return item;
    }
}
