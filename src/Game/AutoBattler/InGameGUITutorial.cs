using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// Teaches the controls of an automatic battle, each of them once: heroes, levels, plants, powers. The battle waits until the player has
/// done what is pointed at.
/// </summary>
public sealed class InGameGUITutorial(BattleGUI gui) : Component
{
    const string units = "InGameTutorial1DragFirstUnit", levels = "InGameTutorial2DragSpecificNextUnit",
        plants = "InGameTutorial3DragPlant", powers = "InGameTutorial4GlobalPowerDrag";

    /// <summary>Heroes after the first one.</summary>
    const int tutorial1UnitsDraggedMax = 3;

    /// <summary>So long somebody may have elixir for another hero before he is told again.</summary>
    const float patience = 10;

    int wave = -1, created;
    bool hasRisen, hasPlanted, hasFired, isPutOff;
    CharacterGuide? guide;
    GuidePointer? pointer;

    GameManager4AutoBattler Battle => gui.Battle;
    ActorsDistribution Roster => Battle.actorsDistribution;

    protected override void Created()
    {
        Battle.OnGameStartedEvent += Begin;
        Battle.OnBattleOver += Stop;
        Battle.OnLeft += (_, isWon, _) => Stop(isWon);
        Battle.formationScheduler.OnWaveStarted += index => wave = index;
        Roster.OnFirstHeroCreated += () => created++;
        Roster.OnNonFirstHeroCreated += _ => created++;
        Roster.OnHeroLevelUp += _ => hasRisen = true;
        Roster.OnPlantSpawned += () => hasPlanted = true;
        Roster.OnWeaponFiredActivated += _ => hasFired = true;
    }

    void Begin()
    {
        if (GameVars.wTutorial)
            Run(Teach());
    }

    void Stop(bool isWon)
    {
        StopRoutines();
        Leave();
    }

    protected override void Disabled() => Leave();

    /// <summary>Whatever ends a lesson, the battle goes on.</summary>
    void Leave()
    {
        guide.OrNull()?.Destroy();
        pointer.OrNull()?.Destroy();
        (guide, pointer) = (null, null);
        Pause(false);
    }

    static void Pause(bool isOn) => Clock.Scale = isOn ? 0 : 1;

    IEnumerator<Wait> Teach()
    {
        foreach (var (flag, lesson) in ((string, Func<IEnumerator<Wait>>)[])[(units, PlaceUnits), (levels, RaiseLevel), (plants, PlacePlant),
            (powers, UsePower)])
        {
            if (PrefManager.GetActionFlag(flag))
                continue;
            Log.Info($"{nameof(InGameGUITutorial)}.{flag}");
            (isPutOff, wave) = (false, -1); // a wave that was announced earlier doesn't count
            yield return Wait.Until(Run(lesson()));
            PrefManager.SetActionFlag(flag, !isPutOff);
            Leave();
        }
    }

    /// <summary>What the mayor says is heard before anything else happens.</summary>
    IEnumerator<Wait> Say(string key)
    {
        SoundManager.PlaySound(SoundType.MESSAGE_BOX_POP_UP);
        var mayor = guide = gui.Canvas!.Put(new CharacterGuide(key) { Lift = 40 }); // what the shelf of levels is for stands over it
        var canBeRead = false;
        mayor.OnCharacterGuideFinishedAnim += () => canBeRead = true;
        yield return Wait.Until(() => canBeRead || mayor.IsHeard);
        Pause(true);
        yield return Wait.Until(() => mayor.IsHeard);
    }

    /// <summary>Points until it is done, or can't be done any more.</summary>
    /// <param name="to">Where on the field it is to be pulled; null for what is pressed.</param>
    IEnumerator<Wait> Point(Element control, Vector3? to, Func<bool> isDone)
    {
        Pause(true);
        pointer = gui.Canvas!.Put(new GuidePointer(control, to is { } place ? () => Camera.Main!.ToScreen(place) : null));
        yield return Wait.Until(isDone);
        pointer.OrNull()?.Destroy();
        pointer = null;
    }

    /// <summary>
    /// Until a lesson's moment has come. Who lets his elixir lie meanwhile hears of it again, and is shown a hero, best one of whom another fights already:
    /// the next lesson is about two of a kind.
    /// </summary>
    IEnumerator<Wait> Await(Func<bool> hasCome)
    {
        const float looksEvery = 0.2f;
        for (var (idle, known) = (0f, created); !hasCome(); idle += looksEvery)
        {
            yield return Wait.Seconds(looksEvery);
            ActorSpawnControl[] offers = [.. gui.Controls.actorSpawnControlsRight.Where(offer => offer.IsPowerActive)];
            if (created != known || offers.Length == 0 || offers.Any(offer => offer.IsDragging))
                (idle, known) = (0, created);
            if (idle < patience)
                continue;
            yield return Wait.Until(Run(Say("tutorial_spend_elixir_desc")));
            yield return Wait.Until(Run(PlaceOne(offers.FirstOrDefault(offer => offer.IsOfThoseWhoFight) ?? offers[0], created)));
            Leave();
        }
    }

    /// <param name="number">How many have come before him: each has a place of his own.</param>
    IEnumerator<Wait> PlaceOne(ActorSpawnControl control, int number)
    {
        const int places = tutorial1UnitsDraggedMax + 1;
        var goal = created + 1;
        Vector3? to = GameVars.InGameUIvariant > 0 ? new(-3 + number % 2 * 1.4f, 0, 2.4f - number % places * 1.6f) : null;
        yield return Wait.Until(Run(Point(control, to, () => created >= goal || !control.IsPowerActive)));
    }

    /// <summary>The first one, and then three more, as far as the elixir suffices.</summary>
    IEnumerator<Wait> PlaceUnits()
    {
        yield return Wait.Until(Run(Say("tutorial_get_elixir_desc")));
        for (var number = 0; number <= tutorial1UnitsDraggedMax; number++)
        {
            var control = gui.Controls.actorSpawnControlsRight.FirstOrDefault(control => control.IsPowerActive);
            if (control is null)
                yield break;
            yield return Wait.Until(Run(PlaceOne(control, number)));
            if (number > 0)
                continue;
            Pause(false);
            yield return Wait.Until(Run(Say("tutorial_spend_elixir_desc")));
        }
    }

    /// <summary>Some time after two of a kind fight, once the next level can be paid.</summary>
    IEnumerator<Wait> RaiseLevel()
    {
        const float later = 3;
        HeroLevelControl? control = null;
        yield return Wait.Until(Run(Await(() => gui.Controls.heroLevelControls.Any(IsPair))));
        yield return Wait.Seconds(later);
        yield return Wait.Until(Run(Await(() => !gui.Controls.actorSpawnControlsRight.Any(offer => offer.IsDragging)
            && (control = gui.Controls.heroLevelControls.FirstOrDefault(one => IsPair(one) && Roster.MayRise(one.Unit))) is not null)));
        hasRisen = false;
        yield return Wait.Until(Run(Say("tutorial_levelup_units_desc")));
        yield return Wait.Until(Run(Point(control!, null, () => hasRisen || !Roster.MayRise(control!.Unit))));
        isPutOff = !hasRisen;
    }

    bool IsPair(HeroLevelControl control) => Roster.CountOf(control.Unit.typeOfCategory) > 1;

    IEnumerator<Wait> PlacePlant()
    {
        isPutOff = Battle.actorSpawnManager.PlantOffer.Unit is null;
        if (isPutOff)
            yield break;
        yield return Wait.Until(Run(Await(() => wave > 0 && gui.Controls.actorSpawnControlLeft.IsPowerActive)));
        hasPlanted = false;
        var control = gui.Controls.actorSpawnControlLeft;
        yield return Wait.Until(Run(Point(control, new(-1.6f, 0, 3), () => hasPlanted || !control.IsPowerActive)));
        isPutOff = !hasPlanted;
    }

    /// <summary>When a wave is well on its way. Without a power that is ready, another battle will teach it.</summary>
    IEnumerator<Wait> UsePower()
    {
        const float later = 10;
        yield return Wait.Until(Run(Await(() => wave > 0)));
        var begun = Clock.Now;
        yield return Wait.Until(Run(Await(() => Clock.Now - begun > later && Crowd().Count > 0)));
        if (gui.Controls.globalPowerButtons.FirstOrDefault(button => button.IsPowerActive) is not { } button)
        {
            isPutOff = true;
            yield break;
        }
        hasFired = false;
        yield return Wait.Until(Run(Point(button, Crowd().Middle, () => hasFired)));
    }

    /// <summary>Where enemies stand closest together, and how many.</summary>
    (Vector3 Middle, int Count) Crowd()
    {
        const float together = 3.4f;
        Vector3[] foes = [.. Roster.GetAllActors.Where(actor => actor.gameTeam != GameVars.gameTeam).Select(actor => actor.meshTransform.Position)];
        return foes.Select(foe => (foe, foes.Count(other => Vector3.Distance(other, foe) < together))).DefaultIfEmpty().MaxBy(place => place.Item2);
    }
}
