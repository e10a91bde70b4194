/*
 * Puts bombs, a fountain, cards, plants and tutorial tasks into a state worth looking at. The
 * classes that override Execute do a single job there, mostly on objects from their public fields
 * and only if these are present. testPlantManager and its heirs work earlier instead: Created
 * loads the game's variables, and Started, which needs them loaded, gives the plant its owner.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Throws the bomb that it lies on ahead of a hero.</summary>
public sealed class testBombDropToTarget : testKey2Action
{
    public Transform? heroMesh;
    public BombProjectileMotion? _bombProjectileMotion;
    public float distance = 1;

    public override void Execute()
    {
        if (heroMesh is null || _bombProjectileMotion == null)
            return;
        // For a hero at (2, 1, 3) who looks along +Z, a distance of 1 gives (2, 1, 4); Fire gets
        // (2, 0, 4), as the height is replaced by 0.
        var goal = heroMesh.Position + heroMesh.Forward * distance;
        // Without a parent, this object is no longer carried along by the parent's movement.
        Transform.SetParent(null);
        _bombProjectileMotion.Transform.Place(heroMesh.Position, Quaternion.Identity);
        _bombProjectileMotion.Fire(goal with { Y = 0 }, () => { });
    }
}

public sealed class testPickUpBomb : testKey2Action
{
    public BombActivator? bomb;
    public HeroInfo? heroInfo;

    public override void Execute()
    {
        // Written before the check, so the line appears even when nothing is picked up.
        Log.Info($"Pick up bomb, hero: {heroInfo}");
        if (bomb != null && heroInfo != null)
            bomb.PickUp(heroInfo.playerID);
    }
}

public sealed class testFountainLowHealth : testKey2Action
{
    public HealthFountain? fountain;
    public float newHealth;

    public override void Execute()
    {
        if (fountain != null)
            fountain.currentEnergy = newHealth;
    }
}

/// <summary>Lets one card count, or one attribute of all cards.</summary>
public sealed class testSetHeroItemAttribute : testKey2Action
{
    public HeroInfo? hero;
    public string itemID = "", attributeKey = "";
    public float calculatedValue;

    public override void Execute()
    {
        if (hero == null || hero.elixirManager is not { } known)
            return;
        // The card goes first: with both fields set, attributeKey is ignored, even if no card has
        // that itemID.
        if (itemID != "")
        {
            if (known.GetItems.FirstOrDefault(item => item.Key == itemID) is { } card)
                hero.SetItemActive(card);
        }
        else if (attributeKey != "")
        {
            hero.SetAttributeEffectActive(attributeKey);
        }
    }
}

/// <summary>Gives a hero the cards of a document, as the services would.</summary>
public sealed class testSetHeroItems : testKey2Action
{
    public string? heroItems;
    public HeroInfo? hero;

    public override void Execute()
    {
        if (heroItems is not null && hero != null)
            hero.Wear(heroItems);
    }
}

public sealed class testSetPlant : testKey2Action
{
    public Template? plant;
    public HeroInfo? owner;

    public override void Execute()
    {
        if (plant is null || owner == null)
            return;
        // The order matters: itemActivate is given no plant, so the activator has to have it
        // beforehand.
        owner.plantActivator.AddPlantToActivator(plant);
        owner.itemActivate();
    }
}

public sealed class testUpdateLevel : testKey2Action
{
    public ObjectActor? actor;

    public override void Execute() => actor.OrNull()?.ForceUpdateLevel(withEffect: true);
}

/// <summary>Fetches what the cards are from the services.</summary>
public sealed class testLoadItems : testKey2Action
{
    /// <summary>
    /// The definitions change inside the callback, so code that needs the new ones has to wait for
    /// the answer and not just for Execute to return.
    /// </summary>
    public override void Execute() => PHPCommunicator.SendRequestCustomURL(GameVars.BASE_URL + GameVars.ITEMSJSON, [], answer =>
    {
        Log.Info($"Loaded item vars: {answer}");
        // The raw text is stored before it is parsed; if parsing throws, the new text stands
        // beside the old definitions.
        GameVars.itemsDefinitionDAOResponse = answer;
        GameVars.itemsDefinitionDAO = Records.Read<ItemsDefinitionDAO>(Json.Parse(answer));
    });
}

public sealed class testNextIngameTutoTask : testKey2Action
{
    public TutorialTaskManager? tutorialTaskManager;

    /// <summary>Before the first task has begun there is no next one.</summary>
    public override void Execute()
    {
        // The manager in the field wins; the static Instance serves when that one is missing or
        // destroyed.
        if ((tutorialTaskManager.OrNull() ?? TutorialTaskManager.Instance) is { Current: not null } lessons)
            lessons.ShowNextTask();
    }
}

/// <summary>A plant that belongs to somebody from the start.</summary>
public class testPlantManager : testKey2Action
{
    public Plant? plant;
    public HeroInfo? targetHeroInfo;

    protected override void Created()
    {
        GameVars.DEBUG = true;
        LoadVars.loadVars();
    }

    protected override void Started()
    {
        if (plant != null && targetHeroInfo != null)
            plant.SetOwner(targetHeroInfo);
    }
}

/// <summary>The plant's owner stands still in its range.</summary>
public sealed class testPlantRange : testPlantManager
{
    protected override void Started()
    {
        base.Started();
        // The check in base.Started only skips the work done there, so it is needed again here.
        if (plant == null || targetHeroInfo == null)
            return;
        targetHeroInfo.setDummyMode();
        // The hero is put into the range by hand and needn't walk in. SetOwner then runs a second
        // time, now with him in the list.
        plant.actorsInRange.Add(targetHeroInfo);
        plant.SetOwner(targetHeroInfo);
    }
}

/// <summary>
/// Adds nothing of its own; the inherited Started gives the plant its owner.
/// </summary>
public sealed class testPlantCatapult : testPlantManager;
