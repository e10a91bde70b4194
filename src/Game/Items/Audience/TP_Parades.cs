using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Herds of bulls run from one place to another.</summary>
public sealed class TP_BullsController : ITP_Controller
{
    const float _pauseBetweenBulls = 1;

    public Template _bulls = null!;
    public (Vector3 SpawnPosition, Vector3 TargetPosition)[] _bullsTargetPairs = [];

    protected override IEnumerator<Wait> Action()
    {
        for (var herd = 0; herd < _durationInSeconds && _bullsTargetPairs.Length > 0; herd++)
        {
            var (start, goal) = Chance.Pick(_bullsTargetPairs);
            Send(_bulls, start, goal);
            yield return Wait.Seconds(_pauseBetweenBulls);
        }
    }

    /// <summary>Something that knows where it goes to.</summary>
    public static void Send(Template template, Vector3 start, Vector3 goal)
    {
        var made = Utils.NetworkCreate(template, start, Turn.Heading(Turn.HeadingOf(goal - start)), goal)!;
        if (NetworkUtils.IsDebug)
            made.Get<ParadeWeapon>()!.SetOff(goal);
    }
}

/// <summary>A piano drops and slides through the middle.</summary>
public sealed class TP_PianoController : ITP_Controller
{
    const float apart = 10;

    public Template _piano = null!;
    public Vector3 mid_pianoPoint, mid_pianoTarget;

    protected override IEnumerator<Wait> Action()
    {
        for (var piano = 0; piano < _durationInSeconds; piano++)
        {
            TP_BullsController.Send(_piano, mid_pianoPoint, mid_pianoTarget);
            yield return Wait.Seconds(apart);
        }
    }
}

/// <summary>Bales of straw roll to the middle of the arena.</summary>
public sealed class TP_StrawController : ITP_Controller
{
    const float apart = 5;

    public Template _straw = null!;

    protected override IEnumerator<Wait> Action()
    {
        for (var bale = 0; bale < _durationInSeconds; bale++)
        {
            TP_BullsController.Send(_straw, Transform.Position, Vector3.Zero);
            yield return Wait.Seconds(apart);
        }
    }
}
