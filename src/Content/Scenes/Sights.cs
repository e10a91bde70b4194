using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>Everything that is more than a plain figure: looks, particles, beams, marks, water and lava, side by side.</summary>
public static class Sights
{
    public static void Register()
    {
        Scenes.Register("sights", Build);
        Scenes.Register("pictures", Pictures);
        GreatMoments.Register();
        Scenes.Register("square", () => TownSquare.Build().Show("butcher_skin_0"));
    }

    static void Build()
    {
        var camera = new SceneObject("camera").Add(new Camera { FieldOfView = 30 });
        camera.Transform.Place(new(0, 6.5f, -18), Turn.Euler(12, 0, 0));

        Surface("floor", Look.Solid, 0xD8CDB8, new(0, 0, 2), new(40, 24));
        Surface("water", Look.Water, 0x4CB0E0, new(-7, 0.02f, 9), new(9, 7));
        Surface("lava", Look.Lava, 0xF07028, new(7, 0.02f, 9), new(9, 7));

        var x = -8f;
        foreach (var look in (Look[])[Look.Solid, Look.SeeThrough, Look.Grey, Look.Ice, Look.Ghost])
            Hero(Figures.Heroes[(int)look].Name, new(x += 2, 0, 3)).Look = look;
        Hero("ninja", new(4, 0, 3)).Outline = 0xFFD24A;
        Hero("cop", new(6, 0, 3)).Outline = 0xFF4A3C;
        Hero("amy", new(8, 0, 3)).Tint = new(1, 1, 1, 0.5f);

        x = -9;
        foreach (var form in Enum.GetValues<MarkForm>())
        {
            var mark = new SceneObject("mark").Add(new GroundMark
            {
                Form = form, Reach = form is MarkForm.Disc or MarkForm.Ring or MarkForm.Dashes or MarkForm.Clock ? 1 : 2,
                Breadth = form == MarkForm.Cone ? 70 : 0.7f, Progress = form is MarkForm.Disc or MarkForm.Clock ? 0.6f : 0
            });
            mark.Transform.Position = new(x += 2.6f, 0, form is MarkForm.Disc or MarkForm.Ring or MarkForm.Dashes or MarkForm.Clock ? -0.5f : -1.5f);
        }

        x = -9;
        foreach (var form in Enum.GetValues<ParticleForm>())
        {
            var source = new SceneObject("particles").Add(new Particles
            {
                Form = form, Rate = 12, Life = 1.4f, Size = 0.22f, Grows = 0.6f, Colour = 0xF0B840, Way = new(0, 2.6f, 0), Gravity = 2, Spin = 90
            });
            source.Transform.Position = new(x += 2, 0.2f, -4);
        }

        Beam(new(-6, 3.6f, 6), new(-2, 3.2f, 6), new Beam { Width = 0.25f, Colour = 0xFF5A4A });
        Beam(new(-1.5f, 3.6f, 6), new(2, 3.2f, 6), new Beam { Form = BeamForm.Dashes, Width = 0.2f, Colour = 0x58D0FF, Flow = 1 });
        Beam(new(2.5f, 3.6f, 6), new(6.5f, 3.2f, 6), new Beam { Form = BeamForm.Lightning, Width = 0.16f, Colour = 0xB0A0FF });
    }

    /// <summary>Every portrait of the heroes and what they do, and before them some heroes in person: a second camera draws those over the pictures.</summary>
    static void Pictures()
    {
        string[] forms = ["hero_{0}", "weapon_{0}_0", "weapon_{0}_1", "weapon_{0}_2"];
        _ = new Canvas
        {
            Back = new() { Fill = Theme.Ground, Corner = 0 },
            Children =
            [
                new Grid
                {
                    Dock = Dock.Fill, Cell = new(76, 76), Gap = 6, Padding = 8,
                    Children = [.. Figures.Heroes.SelectMany(hero =>
                        forms.Select(form => new Image(Game.Pictures.Find(string.Format(form, hero.Name))) { Corner = 14 }))],
                },
            ],
        };
        var camera = new SceneObject("camera").Add(new Camera { Order = 1, HasSky = false, Mask = Layers.Mask("in person"), FieldOfView = 30 });
        camera.Transform.Place(new(0, 3.2f, -12), Turn.Euler(4, 0, 0));
        foreach (var x in (int[])[-4, -2, 0, 2, 4])
            Hero(Figures.Heroes[x + 6].Name, new(x, 0, 0)).Object.Layer = Layers.Of("in person");
    }

    static Figure Hero(string name, Vector3 at)
    {
        var item = new SceneObject(name);
        item.Transform.Place(at, Turn.Heading(180));
        item.Add(new Animator { Machine = Figures.Get(name).Machine });
        return item.Add(new Figure { Shape = Figures.Get(name).Shape });
    }

    static void Surface(string name, Look look, uint colour, Vector3 middle, Vector2 size)
    {
        var item = new SceneObject(name);
        item.Transform.Position = middle;
        item.Add(new Figure
        {
            Look = look, CastsShadow = false, IsStill = true,
            Shape = Sculpt.Build(name, sculpt => sculpt.Colour(colour)
                .Surface(12, 12, (u, v) => (new Vector3((u - 0.5f) * size.X, 0, (v - 0.5f) * size.Y), Vector3.UnitY)), (0, 1)),
        });
    }

    static void Beam(Vector3 from, Vector3 to, Beam beam)
    {
        (beam.From, beam.To) = (from, to);
        new SceneObject("beam").Add(beam);
    }
}
