using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The whole floor is ice for a while: heroes slide, snow falls, and the edges of the screen freeze.</summary>
public sealed class TP_IceHallController : ITP_Controller
{
    int running;

    // ---- set by the arena
    public SceneObject _snowPartciles = null!;

    protected override IEnumerator<Wait> Action()
    {
        running++;
        SetIce(true);
        yield return Wait.Seconds(_durationInSeconds);
        if (--running == 0)
            SetIce(false);
    }

    void SetIce(bool on)
    {
        foreach (var hero in GameVars.heroesList)
            hero.ActivateIceHall(on);
        ShowIce(on);
    }

    [Remote(From.Server)]
    public void ShowIce(bool on)
    {
        _snowPartciles.SetActive(on);
        if (!NetworkUtils.IsServer)
            return;
        Network.ForgetCalls(View, nameof(ShowIce));
        Call(nameof(ShowIce), To.OthersKept, on);
    }

    protected override void Frame()
    {
        InGameUtils.GetInGameGUI()?.IceHall.ShowImageEffect(_snowPartciles.IsActive);
        if (_snowPartciles.IsActive && GameManager.Instance?.mapFollow is { } follow)
            _snowPartciles.Transform.Position = follow.Transform.Position;
    }
}
