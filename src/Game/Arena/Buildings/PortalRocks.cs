using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Rocks heaped around a town hall. One heap after the other rolls away as it loses health, the last when it falls.</summary>
public sealed class PortalRocks : Component
{
    const int maxStates = 4;
    const float healthIsKnown = 3;

    int currentState;

    // ---- set by the arena; there is dust for each stage
    public MainBase mainBase = null!;
    public Animator animatorRocks = null!;
    public SceneObject[] particles = [];

    protected override void Started()
    {
        mainBase.DamageRecieved += (_, _) => Crumble();
        mainBase.BaseDestroyed += () => Show(maxStates + 1);
        Run(CatchUp());
    }

    /// <summary>For whoever comes when the first blows have long fallen, or hasn't heard of them.</summary>
    IEnumerator<Wait> CatchUp()
    {
        while (currentState == 0)
        {
            yield return Wait.Seconds(healthIsKnown);
            if (currentState == 0 && mainBase.health < mainBase.maxHealth)
                Show((int)(Lost * maxStates) + 1);
        }
    }

    float Lost => 1 - mainBase.health / mainBase.maxHealth;

    /// <summary>The rocks crumble by one stage for each blow at most.</summary>
    void Crumble()
    {
        if (currentState <= maxStates && Lost * maxStates >= currentState)
            Show(currentState + 1);
    }

    void Show(int stage)
    {
        if (stage == currentState)
            return;
        currentState = stage;
        foreach (var (index, dust) in particles.Index())
            dust.SetActive(index + 1 == stage);
        animatorRocks.Trigger($"Explosion{stage - 1}");
    }
}
