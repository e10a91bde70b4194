using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Says at a glance whose a hero is: by the ring it stands on, and by its colour where something hides it.</summary>
public sealed class HeroStand : Component
{
    uint? worn;
    bool wasFollowed;

    // ---- set on the template: the ring, and the white rim of the own one
    public HeroInfo hero = null!;
    public GroundMark ring = null!, rim = null!;

    protected override void Created() => IsOn = Animation.IsSeen;

    protected override void LateStep()
    {
        var isMine = hero.isMyHero();
        ring.IsOn = !hero.dead && !hero.IsHeroOnGlider && !hero.IsUnseen;
        rim.IsOn = ring.IsOn && isMine;
        ring.Transform.Position = hero.meshTransform.Position with { Y = 0 };
        uint? colour = hero.dead ? null : SideColours.Of(hero);
        var isFollowed = isMine || GameVars.spectateMode && MapFollow.Instance?.targetObject == hero.meshTransform;
        if (worn != colour || wasFollowed != isFollowed)
            Wear(colour, isMine, wasFollowed = isFollowed);
    }

    /// <summary>The fallen wear none: they would show through the ground that takes them in.</summary>
    /// <param name="isFollowed">The own hero, or the one that is watched: it is found in every crowd.</param>
    void Wear(uint? colour, bool isMine, bool isFollowed)
    {
        worn = colour;
        ring.Colour = colour ?? 0;
        (ring.Reach, ring.Line, ring.Fill) = isMine ? (1.15f, 0.15f, 0.28f) : (0.95f, 0.09f, 0.16f);
        rim.Reach = ring.Reach + 0.14f;
        foreach (var figure in hero.mesh.GetAll<Figure>(alsoInactive: true))
            if (figure.Object.Tag is not (Tags.VFX or Tags.VFX_ALWAYS_VISIBLE or Tags.VISIBLE))
                (figure.Beacon, figure.HasFace, figure.IsForemost, figure.Outline) = (colour, colour is not null, isFollowed, isFollowed ? colour : null);
    }
}
