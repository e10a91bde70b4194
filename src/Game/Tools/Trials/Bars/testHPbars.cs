/*
 * Tries out health bars and hiding in a scene. testHPbars makes its bar once in Started and from
 * then on hands it health and position in each frame, so changed fields show at once;
 * testGUIHPbars fills the scene with units from a template; testHiding steps through a list and
 * remembers which element it has hidden.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One health bar above this thing, wherever it goes.</summary>
public sealed class testHPbars : Component
{
    public float health = 60, maxhealth = 100;
    public Element? HealthBarsHolder;

    public HealthBarController? healthBarController { get; private set; }

    protected override void Started()
    {
        // The game's own holder goes before the one set here. With neither, no bar is made and
        // Frame returns early.
        HealthBarsHolder = InGameUtils.GetHPBarHolder(GameVars.GameTeam.TeamNeutral, own: false) ?? HealthBarsHolder;
        healthBarController = HealthBarsHolder?.Put(new HealthBarController());
        healthBarController?.show(true);
    }

    protected override void Frame()
    {
        if (healthBarController == null)
            return;
        healthBarController.setHealth(health, maxhealth);
        healthBarController.PlaceAt(Transform.Position);
    }
}

/// <summary>A hundred units with bars of their own.</summary>
public sealed class testGUIHPbars : Component
{
    public Template? actor;
    public int numberOfActors = 100;

    protected override void Started() => initActors();

    public void initActors()
    {
        for (var made = 0; made < numberOfActors && actor is not null; made++)
            actor.Make(Transform);
    }
}

/// <summary>Hides one thing after the other; the one before comes back.</summary>
public sealed class testHiding : Component
{
    public Element? hideButton;
    public Element?[] objects = [];

    Element? hidden;

    /// <summary>The next.</summary>
    public int index { get; private set; }

    protected override void Started() => hideButton.OrNull()?.SetActive(true);

    public void OnHide()
    {
        // Showing comes before hiding, so a list with a single entry still ends with that entry
        // hidden.
        hidden.OrNull()?.SetActive(true);
        hidden = objects[index].OrNull();
        hidden?.SetActive(false);
        // Wraps around: three objects are hidden in the order 0, 1, 2, 0.
        index = (index + 1) % objects.Length;
    }
}
