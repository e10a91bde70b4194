using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Struck units light up for a moment; heroes also throw sparks, red ones if it is the own hero.</summary>
public sealed class Struck : Component
{
    const float litFor = 0.1f, apart = 0.25f, slightest = 0.02f;

    static readonly Vector4 lit = new(1.7f, 1.6f, 1.5f, 1);

    readonly List<Figure> brightened = [];
    ObjectActor actor = null!;
    double litUntil;

    // ---- set on the template; crowds have none
    public Particles? sparks;

    protected override void Created()
    {
        actor = Get<ObjectActor>()!;
        IsOn = Animation.IsSeen;
        if (IsOn)
            actor.DamageRecieved += Show;
    }

    protected override void Destroyed() => actor.DamageRecieved -= Show;

    void Show(object? sender, DamageRecievedEventArgs blow)
    {
        // What burns or bleeds hurts in many small bites; they would never let it go dark.
        var isBite = blow.Damage < actor.maxHealth * slightest || Clock.Now < litUntil + apart;
        if (NetworkUtils.IsServer || actor.dead || actor.invisible || isBite)
            return;
        litUntil = Clock.Now + litFor;
        Brighten();
        if (sparks == null)
            return;
        sparks.Colour = actor.isMyHero() ? SideColours.Foe : 0xFFF2C0;
        sparks.Transform.Position = actor.targetPoint.Position;
        sparks.Play();
    }

    protected override void Step()
    {
        if (brightened.Count > 0 && Clock.Now > litUntil)
            Darken();
    }

    /// <summary>What has a colour of its own just now keeps it.</summary>
    void Brighten()
    {
        foreach (var figure in actor.mesh.GetAll<Figure>())
            if (figure.Tint == Vector4.One)
            {
                figure.Tint = lit;
                brightened.Add(figure);
            }
    }

    void Darken()
    {
        foreach (var figure in brightened)
            if (figure != null && figure.Tint == lit)
                figure.Tint = Vector4.One;
        brightened.Clear();
    }
}
