using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>In front of the square's middle, so that whoever stands there looks on.</summary>
sealed class BoxPlace(TownSquare square) : IBoxPlace
{
    static readonly Vector3 place = new(0, 0.05f, -2.7f);
    static readonly Shot view = new(place + new Vector3(0, 0.95f, 0), 7, 1.6f);

    Animator? box;

    public Camera Eye => square.View.Get<Camera>()!;

    public Animator Drop(int kind)
    {
        Clear();
        box = square.Object.Acting($"deck_box_{kind}", place);
        box.Transform.LocalRotation = Turn.Heading(176);
        square.View.Go(view);
        return box;
    }

    public void Clear()
    {
        if (box != null)
            box.Object.Destroy();
        box = null;
    }
}
