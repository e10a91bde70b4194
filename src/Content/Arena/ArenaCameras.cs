using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>The views of the arena besides the match camera's. All glide slowly, so that a wait isn't a still picture.</summary>
static class ArenaCameras
{
    /// <summary>Where each camera of the wait begins and looks to.</summary>
    static readonly (Vector3 From, Vector3 To)[] intros =
    [
        (new(-26, 11, -34), new(-57, 2, -57)), (new(20, 15, -20), new(0, 0, 0)),
        (new(-66, 10, 20), new(-58, 2, 58)), (new(-8, 9, -14), new(24, 0, 24)),
    ];

    public static CameraSwitcher Make(SceneObject arena, SceneObject matchCamera, float cornerOfBase)
    {
        SceneObject[] cameras =
        [
            matchCamera, BeforeHall(arena, -cornerOfBase), BeforeHall(arena, cornerOfBase),
            .. intros.Select(view => Looking(arena, view.From, view.To)), Above(arena),
        ];
        return arena.Add(new CameraSwitcher { cameras = cameras });
    }

    /// <summary>From the middle of the town, where the winners come from.</summary>
    static SceneObject BeforeHall(SceneObject arena, float corner)
    {
        var away = corner - MathF.Sign(corner) * 22;
        var view = Looking(arena, new(away, 21, away), new(corner, 0, corner));
        view.Add<VFXCamShake>();
        return view;
    }

    static SceneObject Looking(SceneObject arena, Vector3 from, Vector3 to)
    {
        var item = arena.Child("view");
        item.Transform.Place(from, Turn.Toward(to - from));
        item.Add<Camera>();
        item.Add<Glide>();
        return item;
    }

    static SceneObject Above(SceneObject arena)
    {
        var item = arena.Child("view of all");
        // High enough for the whole town.
        item.Transform.Place(new(0, 200, 0), Turn.Euler(90, 0, 0));
        item.Add(new Camera { FieldOfView = 40, Far = 400, SeesMist = false });
        return item;
    }

    sealed class Glide : Component
    {
        const float speed = 0.9f;

        protected override void Frame() => Transform.Position += (Transform.Forward + Transform.Right) with { Y = 0 } * speed * Clock.RealDelta;
    }
}
