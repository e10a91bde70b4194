using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Above its carrier's head, or in a ring where it lies free. It throbs while it ticks, and faster before it goes off.</summary>
public sealed class BombActivatorView : Component
{
    const float last = 5, aboveBomber = 2.1f, aboveHero = 3.4f, size = 1.7f, withBar = 2.4f, rayHeight = 9, bold = 0.9f, faint = 0.3f;

    string act = "";
    double hissesUntil;

    // ---- set by the arena
    public BombActivator bomb = null!;
    public Animator body = null!;
    public Figure figure = null!;
    public GroundMark free = null!;

    /// <summary>Where a thrown one comes down. It stays there, faintly, until the next throw.</summary>
    public GroundMark landing = null!;
    public PlaceSign sign = null!;

    /// <summary>Stands above a carried one, so that its hero is found in a crowd.</summary>
    public Beam ray = null!;

    protected override void Frame()
    {
        var isHere = !bomb.IsActivated;
        body.Object.SetActive(isHere);
        sign.IsShown = isHere;
        free.IsOn = isHere && bomb.IsEnabled && bomb.Timer <= 0;
        var flies = isHere && bomb._bombProjectileMotion.Activated;
        landing.Opacity = flies ? bold : faint;
        ray.IsOn = isHere && bomb.IsPickedUp && figure.IsOn; // not over a hidden one
        if (!isHere)
            return;
        if (flies)
            (landing.IsOn, landing.Transform.Position) = (true, bomb._bombProjectileMotion.Target with { Y = 0.05f });
        if (!bomb.IsPickedUp)
            (figure.IsOn, figure.Look) = (true, Look.Solid); // who hid had hidden it with him
        var place = bomb.IsEnabled || flies ? 0 : bomb.IsPickedUp ? aboveHero
            : aboveBomber; // heroes have hats, and a bar above them
        body.Transform.LocalPosition = new(0, place, 0);
        sign.height = place + (place == aboveBomber ? withBar : size);
        figure.TeamColour = bomb.Team == GameVars.GameTeam.TeamNeutral ? PlaceSign.Free : TeamColours.Of(bomb.Team);
        sign.Tint = bomb.Team == GameVars.GameTeam.TeamNeutral ? PlaceSign.Awake : InGameUtils.GetIconColor(bomb.Team, own: false);
        ray.From = body.Transform.Position + new Vector3(0, size, 0);
        ray.To = ray.From + new Vector3(0, rayHeight, 0);
        ray.Colour = figure.TeamColour;
        sign.Aside = bomb.IsPickedUp ? 10 : 0;
        var isSoon = bomb.Timer is > 0 and < last;
        sign.Await(bomb.Timer > 0 ? 1 - bomb.Timer / bomb.FullTime : 1, (int)MathF.Ceiling(bomb.Timer), isSoon ? TeamColours.Foe : PlaceSign.Awake);
        var wanted = isSoon ? "burst" : bomb.Timer > 0 ? "tick" : "rest";
        if (bomb.Timer > 0 && Clock.Now >= hissesUntil)
            hissesUntil = Clock.Now + SoundManager.PlayOneOf("bomb_fuse", Transform.Position, Mixers.Buildings);
        if (wanted == act)
            return;
        act = wanted;
        body.Trigger(wanted);
    }
}
