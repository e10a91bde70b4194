using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>On the pedestal in the square's middle. Whoever stands there steps aside for a box, looks on, and comes back afterwards.</summary>
/// <param name="onlookers">Asked when a box drops: the player's own hero first, then his friends.</param>
sealed class BoxPlace(TownSquare square, Func<IEnumerable<SceneObject>> onlookers) : IBoxPlace
{
    const float apart = 0.05f;

    /// <summary>With friends at both sides a narrow window needs more room.</summary>
    static readonly Shot alone = new(new(0, 0.76f, 0), 7.9f, 1.75f, 6.6f), inCompany = alone with { Wide = 8.9f };

    /// <summary>Beside the box, so that nobody is hidden by it; each turned to it.</summary>
    static readonly (Vector3 Place, float Heading)[] places =
    [
        (new(-2.35f, 0, -0.1f), 158), (new(2.35f, 0, 0.5f), 204), (new(-4.7f, 0, 1.9f), 150), (new(4.4f, 0, 1.8f), 210), (new(-1.95f, 0, 4.3f), 170),
    ];

    Animator? box;
    Sidestep[] aside = [];

    public Camera Eye => square.View.Get<Camera>()!;

    public Animator Drop(int kind)
    {
        var areAside = aside.Length > 0;
        Clear();
        aside = [.. onlookers().Zip(places).Select((one, number) => Sidestep.Begin(one.First, one.Second.Place, one.Second.Heading, number * apart))];
        box = square.Object.Acting($"deck_box_{kind}", TownSquare.Middle);
        box.Transform.LocalRotation = Turn.Heading(176);
        square.View.Go(aside.Length > 1 ? inCompany : alone);
        if (!areAside)
            Hop();
        return box;
    }

    public void Cheer()
    {
        foreach (var step in aside)
            step.OrNull()?.Cheer();
        if (box == null)
            return;
        box.Object.Child("shine", new(0, 0.85f, 0)).Add(new Particles
        {
            Form = ParticleForm.Ball, Rate = 9, Life = 1.2f, Size = 0.75f, Grows = 1.8f, Colour = 0xFFA832, Opacity = 0.11f, Glows = true,
            Room = new(0.55f, 0.05f, 0.25f), Way = new(0, 0.7f, 0), Strays = 0.2f,
        });
        Glory.Behind(box.Object, new(0, 1.3f, -1.6f)).Transform.LocalScale = new(0.42f);
    }

    public void Clear()
    {
        if (box != null)
            box.Object.Destroy();
        box = null;
        Hop();
        foreach (var step in aside)
            step.OrNull()?.Return();
        aside = [];
    }

    /// <summary>Heard once for all who hop together.</summary>
    void Hop()
    {
        if (aside.Length > 0)
            SoundManager.PlayOneOf("ui_hop");
    }
}
