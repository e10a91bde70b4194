/*
 * Sets out models in staggered rows on discs and keeps the camera on its own object aimed at the
 * whole stage. The constructor works out the grid and one common scale, then builds floor, discs,
 * figures and labels; Frame places the camera anew from yaw and nearness, which Orbit and Approach
 * change, and then moves the labels over their figures. A Performer on each figure and gun swings
 * it to and fro and plays its acts in turn. The stage hangs under a separate floor object, so
 * Destroyed has to take it down.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>Stands figures in rows, each on a turntable of its own, and looks at them. Sits on the camera.</summary>
sealed class Turntables : Component
{
    const float pitch = 30, lens = 18, aspect = 1.6f, wide = 16;

    readonly List<(SceneObject Stand, float Height, Label Name)> stands = [];
    readonly SceneObject floor = new("turntables");
    readonly Element names;
    readonly float tall, highest;
    /// <summary>
    /// What the viewer has changed: yaw in degrees, and nearness as a divisor of the distance,
    /// where 1 shows the whole stage.
    /// </summary>
    float yaw, nearness = 1;

    /// <summary>
    /// Needs at least one model that is not a gun, as Max throws on an empty sequence. Gun names
    /// must differ, since they are the keys of a dictionary.
    /// </summary>
    public Turntables(Model[] kind, Element names)
    {
        this.names = names;
        var guns = kind.Where(model => model.Name.EndsWith("_gun")).ToDictionary(gun => gun.Name);
        Model[] models = [.. kind.Except(guns.Values)];
        // Aims at a grid about 1.6 times as wide as deep. 40 models give the root of 25, so 5
        // rows, and rounding up gives 8 columns.
        var rows = Math.Max(1, (int)MathF.Round(MathF.Sqrt(models.Length / aspect)));
        var columns = (models.Length + rows - 1) / rows;

        // Rings and town halls come out alike: as large as the stage allows.
        var room = models.Max(model => model.Shape.Points.Max(point => MathF.Max(MathF.Abs(point.X), MathF.Abs(point.Z)))) * 1.9f + 0.25f;
        // With more than one row, half a cell is kept free for the shift of the rows: 8 columns
        // share 16 units as 16 / 8.5, about 1.88 each.
        var cell = wide / (columns + (rows > 1 ? 0.5f : 0));
        var size = cell / room;
        highest = models.Max(model => model.Height) * size;
        // The height that the view has to hold: the tallest figure and a share of the depth of the
        // rows, which the tilted camera sees as height.
        tall = highest + rows * cell * 0.6f;

        Put(Sculpt.Build("floor", plate => plate.Colour(0x6FB04E).Lathe(48, (wide * 4, -0.12f), (wide * 4, -0.06f), (0, -0.06f)), (0, 1)),
            default).IsStill = true;
        var disc = Sculpt.Build("disc", plate => plate.Colour(0xCFC0A4, 0xEADFC8).Lathe(24, (cell * 0.44f, -0.1f), (cell * 0.42f, 0), (0, 0)), (0, 1));
        for (var i = 0; i < models.Length; i++)
        {
            var row = i / columns;
            // The last row may be short and is centred by its own count. 7 models make 2 rows of 4
            // columns, so the second holds 3, at -1, 0 and 1 cells, plus the quarter cell by which
            // odd rows are shifted.
            var across = Math.Min(columns, models.Length - row * columns);
            // Every second row is set off, so that nobody hides behind another one.
            var at = new Vector3((i % columns - (across - 1) / 2f + (rows > 1 ? row % 2 * 0.5f - 0.25f : 0)) * cell, 0, ((rows - 1) / 2f - row) * cell);
            Put(disc, at).IsStill = true;
            var figure = Put(Finest(models[i].Shape), at);
            figure.Transform.LocalScale = new(size);
            figure.TeamColour = i % 2 == 0 ? 0x3F8FD9u : 0xE2574Cu;
            figure.Object.Add(new Performer { Model = models[i], Turn = i });
            if (guns.TryGetValue(models[i].Name + "_gun", out var gun))
            {
                var top = new SceneObject(gun.Name);
                // Hung below the figure without keeping its world place, so that the mount point
                // counts in the model's own units and the figure's scale applies to the gun too.
                top.Transform.SetParent(figure.Transform, keepWorld: false);
                top.Transform.LocalPosition = models[i].Mount;
                top.Add(new Figure { Shape = Finest(gun.Shape), TeamColour = figure.TeamColour });
                top.Add(new Performer { Model = gun, Turn = i });
            }
            // Beyond 40 models there are no labels. Then stands stays empty and Frame has none to
            // move.
            var name = models.Length > 40 ? null : names.Put(new Label(models[i].Name)
            {
                Style = Theme.Small with { Size = 13, Colour = Colour.White, Outline = 0.14f }
            });
            if (name is not null)
                stands.Add((figure.Object, models[i].Height * size, name));
        }
    }

    public void Orbit(float degrees) => yaw += degrees;
    /// <summary>
    /// Steps multiply, so that each feels alike near and far: five steps in come to about twice as
    /// near. The clamp keeps the result between 0.6 and 6.
    /// </summary>
    public void Approach(float steps) => nearness = Math.Clamp(nearness * MathF.Pow(1.15f, steps), 0.6f, 6);

    Figure Put(Shape shape, Vector3 at)
    {
        var item = new SceneObject(shape.Name);
        item.Transform.SetParent(floor.Transform);
        item.Transform.Position = at;
        return item.Add(new Figure { Shape = shape });
    }

    // The long lens stands far away, where figures would be shown coarsely.
    static Shape Finest(Shape shape) => new()
    {
        Name = shape.Name, Points = shape.Points, Normals = shape.Normals, Colours = shape.Colours,
        Corners = shape.Corners, Bones = shape.Bones, Joints = shape.Joints,
    };

    protected override void Frame()
    {
        var half = MathF.Tan(float.DegreesToRadians(lens / 2));
        // Takes the larger of the distances at which the width and the height fit, with 6 % to
        // spare. In a 16:9 window the width asks for about 28.4, or 30.1 with the margin.
        var distance = MathF.Max(wide / 2 / half / (Canvas.Window.X / Canvas.Window.Y), tall / 2 / half) * 1.06f / nearness;
        var turned = Turn.Euler(pitch, yaw, 0);
        Transform.Place(new Vector3(0, highest * 0.36f, 0) - Vector3.Transform(Vector3.UnitZ, turned) * distance, turned);

        // Lens and place are set before the labels below, because ToScreen must work with the view
        // of this frame. The far plane grows with the distance, so zooming out doesn't cut the
        // stage off.
        var camera = Get<Camera>()!;
        (camera.FieldOfView, camera.Far) = (lens, distance * 3);
        foreach (var (stand, height, name) in stands)
            name.Position = names.FromScreen(camera.ToScreen(stand.Transform.Position + new Vector3(0,
                height + 0.1f, 0))) - names.Area.Centre + new Vector2(0, 8);
    }

    protected override void Destroyed()
    {
        floor.Destroy();
        names.Clear();
    }

    /// <summary>Goes through all that a figure can do, each beginning with something else.</summary>
    sealed class Performer : Component
    {
        static readonly string[] acts = ["Running", "Strike", "Idle", "Strike1", "Cheer", "Strike0b", "Hit", "Strike2", "Dying"];

        Animator? animator;
        string[] known = [];
        float left;

        public required Model Model { get; init; }
        public required int Turn { get; set; }

        protected override void Started()
        {
            // Without a machine the animator stays null, and Step does no more than turn the
            // figure.
            if (Model.Machine is not { } machine)
                return;
            animator = Object.Add(new Animator { Machine = machine });
            known = Model.Clips.ContainsKey("Walk") ? acts : [.. machine.States.Select(state => state.Name)];
        }

        protected override void Step()
        {
            // Swings 62 degrees to either side of 180, with Turn shifting the phase. Engine.Turn
            // is written out because the property Turn hides the type in here.
            Transform.Rotation = Engine.Turn.Heading(180 + 62 * MathF.Sin(Clock.Time * 0.55f + Turn));
            left -= Clock.Delta;
            if (animator is null || left > 0)
                return;
            // Turn begins as the index of the model, so neighbours start with different acts: with
            // the nine fixed ones, figure 10 starts at index 1, "Strike", and goes on to "Idle".
            var act = known[Turn++ % known.Length];
            left = act is "Running" or "Idle" ? 2.4f : 1.6f;
            animator.Set("Speed", act == "Running" ? 1f : 0);
            animator.Set("RunningSpeed", 2.6f);
            animator.Play(act);
        }
    }
}
