using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What kinds of units a plant's sensor reports at all.</summary>
public sealed class PlantColliderSettings
{
    public bool WithHeroes = true, WithMinions = true, WithTowers = true, WithNPCs, WithPlants = true;
}

/// <summary>Notices who comes near a plant, and who goes.</summary>
public sealed class PlantCollisionDetector : Component
{
    Action<ObjectActor>? OnEnterTrigger, OnExitTrigger;

    // ---- set on the template
    public SphereCollider rangeCollider = null!;
    public PlantColliderSettings plantColliderSettings = new();

    public void SubscribeOnEvents(Action<ObjectActor> entered, Action<ObjectActor> left) => (OnEnterTrigger, OnExitTrigger) = (entered, left);

    public void SetColliderSize(float size) => rangeCollider.Radius = size;

    public bool CanCollide(ObjectActor actor)
    {
        var settings = plantColliderSettings;
        return settings.WithHeroes && actor.IsHero() || settings.WithMinions && actor.IsMinionAny() || settings.WithTowers && actor.IsTower()
            || settings.WithNPCs && actor.IsNpc() || settings.WithPlants && actor.IsPlant();
    }

    protected override void TouchEntered(Collider other) => Report(other, OnEnterTrigger);
    protected override void TouchLeft(Collider other) => Report(other, OnExitTrigger);

    void Report(Collider other, Action<ObjectActor>? listener)
    {
        if (other.Transform.Parent?.Get<ObjectActor>() is { } actor && CanCollide(actor))
            listener?.Invoke(actor);
    }
}
