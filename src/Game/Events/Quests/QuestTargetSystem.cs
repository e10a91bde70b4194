using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Puts marks over what a quest is about.</summary>
public sealed class QuestTargetSystem : Component
{
    readonly List<QuestTarget> instantiatedQuestTargets = [];

    public static QuestTargetSystem? Instance { get; private set; }

    // ---- set by the arena
    public required Func<SceneObject> questTarget { get; init; }

    protected override void Created() => Instance = this;

    protected override void Destroyed()
    {
        if (ReferenceEquals(Instance, this))
            Instance = null;
    }

    /// <summary>The mark goes with its target, and with its end.</summary>
    public void Init(string tag, Transform target, float offsetY, ObjectActor? bearer = null)
    {
        var sign = questTarget();
        sign.Transform.SetParent(target);
        sign.Transform.Position = target.Position + new System.Numerics.Vector3(0, offsetY, 0);
        instantiatedQuestTargets.Add(sign.Add(new QuestTarget { TAG = tag, Bearer = bearer }));
    }

    public void RemoveWithTag(string tag)
    {
        foreach (var sign in instantiatedQuestTargets)
            if (sign.TAG == tag && sign != null)
                sign.Object.Destroy();
        instantiatedQuestTargets.RemoveAll(sign => sign.TAG == tag || sign == null);
    }
}
