using System.Numerics;

namespace Ruckus.Game;

/// <summary>Everything that walks: the pose that clients ease their models toward, spawn points, identity and aiming aids.</summary>
public abstract class ObjectHero : ObjectActor
{
    public ActionIndicator? target;
    public string heroName = "";
    public Vector3 spawnPosition, spawnGliderPosition;

    /// <summary>Where the unit comes back to life.</summary>
    public Vector3 UltimateSpawnPosition;
    public int skin;
    public Vector3 desiredPosition;
    public Quaternion desiredRotation = Quaternion.Identity;

    /// <summary>Clients put the model onto the streamed pose instead of easing toward it.</summary>
    public bool ghost;

    /// <summary>The owner's client moves the model itself.</summary>
    public bool Prediction { get; set; }

    protected override void Step()
    {
        base.Step();
        if (NetworkUtils.IsServerOrDebug)
            desiredPosition = meshTransform.Position;
        else
            FollowStream();
        if (!NetworkUtils.IsServer && !GameVars.PlayerUseJoystick && isMyHero())
            setIndicatorPosition();
    }

    void FollowStream()
    {
        const float share = 0.4f; // of the way to the streamed place, in each step
        const float standsFast = 1; // A striking hero doesn't slide, unless he is somewhere else altogether.
        if (ghost)
            meshTransform.Place(desiredPosition, desiredRotation);
        else if (!Prediction)
        {
            var way = desiredPosition - meshTransform.Position;
            if (objectState != ObjectState.strike || way.Length() > standsFast)
                meshTransform.Position += way * share;
            meshTransform.Rotation = desiredRotation;
        }
    }

    /// <summary>How high he is, the room alone knows. Whoever stands close to him pushes him on the ground.</summary>
    protected override void LateStep()
    {
        base.LateStep();
        var at = meshTransform.Position;
        if (!NetworkUtils.IsServerOrDebug && at.Y != desiredPosition.Y)
            meshTransform.Position = at with { Y = desiredPosition.Y };
    }

    public void SetTargetPosition(Vector3 point)
    {
        if (target == null)
            return;
        target.Transform.Position = point;
        target.showIndicator(!dead);
    }

    /// <summary>Aims the range mark of the chosen weapon by the mouse.</summary>
    public void setIndicatorPosition()
    {
        if (GameVars.PlayerUseJoystick || currentWeapon == null || currentWeapon.rangeIndicator is not { } indicator)
            return;
        indicator.FollowPointer(meshTransform.Position);
    }

    public override void iamhit(float damage, int networkID, EffectTypes.Type hitEffectNr, DamageType damageType) { }
    public override void updateState() { }
}
