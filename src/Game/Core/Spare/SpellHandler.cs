using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Something that the room has created and that is gone everywhere after a while.</summary>
public sealed class SpellHandler : NetworkBehaviour
{
    float counter;

    public float lifetime { get; init; } = 3;

    protected override void Started()
    {
        base.Started();
        counter = lifetime;
    }

    protected override void Step()
    {
        base.Step();
        if (!View.IsMine)
            return;
        if (counter > 0)
            counter -= Clock.Delta;
        else if (NetworkUtils.IsServer)
            Network.Destroy(View);
        else
            Object.Destroy();
    }
}
