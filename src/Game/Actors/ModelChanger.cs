using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What the unit takes from the model of its rank.</summary>
public sealed class ModelReferences : Component
{
    public SceneObject mesh = null!;
    public Transform infoPosition = null!, targetPoint = null!;
    public Weapon?[] weapons = [];
}

/// <summary>A minion has one model for each rank, side by side; one is active.</summary>
public sealed class ModelChanger : Component
{
    public ModelReferences[] models = [];

    public void ChangeModel(HeroInfo actor, int level)
    {
        foreach (var other in models)
            other.Object.SetActive(false);
        var model = models[Math.Clamp(level, 0, models.Length - 1)];

        var marker = actor.Vkf.TargetObj;
        actor.Vkf.UnregisterListeners(actor);
        (actor.mesh, actor.meshTransform) = (model.mesh, model.mesh.Transform);
        actor.infoPosition = model.infoPosition;
        actor.targetPoint = model.targetPoint;
        actor.weapons = model.weapons;
        actor.sensor!.Transform.SetParent(model.Transform, keepWorld: false);
        actor.sensor.Transform.LocalPosition = Vector3.Zero;
        if (actor.blobShadow != null)
            actor.blobShadow.target = model.mesh.Transform;
        actor.Colliders = [.. actor.Object.GetAll<Collider>(alsoInactive: true)];
        actor.MeshCollider = model.Get<Collider>();

        var controller = model.mesh.Get<vkf_base>()!;
        controller.Agent = model.mesh.Get<Agent>();
        controller.Animator = model.mesh.Get<Animator>();
        controller.TargetObj = marker;
        actor.Vkf = controller;
        model.Object.SetActive(true);
        controller.RegisterListeners(actor);
    }
}
