using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A snack for two friends: whoever picks it up walks faster for a while.</summary>
public sealed class CopElectroShockFriendlySupply : Component
{
    const int mostTakers = 2;

    readonly HashSet<ObjectActor> actors = [];
    readonly List<OwedChanges.Entry> bonuses = [];
    int taken;
    bool timeouted;
    ObjectActor owner = null!;

    /// <summary>A helping is gone; only the room says so.</summary>
    public Action<int>? Taken;

    // ---- set on the template: one object for each helping
    public SceneObject[] visualObjects = [];
    public Collider colliderSupply = null!;

    public float moveSpeedPercent = 0.5f, duration = 5, speedUPDuration = 5;

    public void Initialize(ObjectActor cop)
    {
        owner = cop;
        taken = 0;
        timeouted = false;
        actors.Clear();
        Object.SetActive(true);
        Transform.Position = cop.meshTransform.Position;
        ShowLeft();
        Run(TimeOut());
    }

    protected override void TouchEntered(Collider other)
    {
        if (!NetworkUtils.IsServerOrDebug || taken >= mostTakers || TriggerUtility.GetObjectActor(other) is not { } actor || actor == owner
            || !actor.IsHero() || actor.gameTeam != owner.gameTeam || !actors.Add(actor))
            return;
        ShowTaken(taken + 1);
        Taken?.Invoke(taken);
        Run(SpeedUp(actor));
    }

    public void ShowTaken(int count)
    {
        taken = count;
        ShowLeft();
    }

    IEnumerator<Wait> SpeedUp(ObjectActor actor)
    {
        var bonus = actor.Owed.ScaleSpeed(moveSpeedPercent);
        bonuses.Add(bonus);
        yield return Wait.Seconds(speedUPDuration);
        bonus.Return();
        actors.Remove(actor);
        if (timeouted && actors.Count == 0)
            Object.SetActive(false);
    }

    protected override void Disabled()
    {
        bonuses.ForEach(bonus => bonus.Return());
        bonuses.Clear();
        base.Disabled();
    }

    IEnumerator<Wait> TimeOut()
    {
        yield return Wait.Seconds(duration);
        (timeouted, taken) = (true, mostTakers);
        ShowLeft();
        if (actors.Count == 0)
            Object.SetActive(false);
    }

    void ShowLeft()
    {
        for (var index = 0; index < visualObjects.Length; index++)
            visualObjects[index].SetActive(index >= taken);
        colliderSupply.IsOn = taken < mostTakers;
    }
}
