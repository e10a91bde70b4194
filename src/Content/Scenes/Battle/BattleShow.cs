using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>What is seen and heard of an automatic battle, and what its camera does: the rules know nothing of it.</summary>
sealed class BattleShow(GameManager4AutoBattler battle, BattleYard yard, BattleCamera view) : Component
{
    const float falls = 0.38f, jumps = 0.55f;

    const uint ownRing = 0x5CB4FF, theirRing = 0xFF5340;

    BattleGUI? gui;
    HubCanvas canvas = null!;
    ObjectActor? last;
    double waveAt;
    float fight;

    protected override void Created()
    {
        battle.IsSetUp += Open;
        battle.OnBattleOver += End;
        battle.OnResult += ShowResult;
        battle.actorsDistribution.OnAllActorsChanged += Changed;
        battle.actorsDistribution.OnWeaponFiredActivated += Strike;
        battle.formationScheduler.Announced += box => Stir(box);
        battle.formationScheduler.OnWaveStarted += _ => yard.Dusk(battle.formationScheduler.IsLastWave);
    }

    void Open()
    {
        canvas = new("battle");
        gui = canvas.Put(new BattleGUI(battle));
        canvas.Put(new MessageBox());
        Object.Add(new InGameGUITutorial(gui));
        gui.ShowCentralMessage(Localization.Localize(battle.Title), 2);
        if (AccountUserLoginData.IfAny is { Demofight: true })
            battle.OnGameStartedEvent += () => gui.ShowCentralMessage(Localization.Localize("demo_battle"), 7);
    }

    // ---- who comes and goes

    void Changed(ObjectActor actor)
    {
        last = actor;
        // The field is small: everybody on it is in reach.
        if (actor.Get<PlantAppearance>() is { } plant)
            plant.reach.Opacity = 0;
        if (actor.dead)
            SoundManager.PlayOneOf(FallOf(actor), actor.meshTransform.Position);
        else if (actor.gameTeam == GameVars.gameTeam)
            Enter(actor, new(0, 9, 0), falls, jump: 0);
        else
            Enter(actor, yard.NearestBox(actor.meshTransform.Position) - actor.meshTransform.Position, jumps, jump: 2.4f);
    }

    /// <summary>Foes leave elixir, one's own heroes have a last word.</summary>
    static string FallOf(ObjectActor actor) =>
        actor.gameTeam != GameVars.gameTeam ? "coin" : actor.IsHero() ? $"voice_{actor.typeCategory}_death" : "splat";

    void Enter(ObjectActor actor, Vector3 from, float seconds, float jump) => Entrance.Of(actor, from, seconds, jump, () => Land(actor));

    void Land(ObjectActor actor)
    {
        if (actor == null || actor.dead)
            return;
        var place = actor.meshTransform.Position;
        var isBoss = actor.typeCategory == GameVars.TypeOfCategory.miniBoss;
        Puff(place, isBoss ? 1.8f : actor.IsHero() ? 1 : 0.5f);
        SoundManager.PlayOneOf("hit_wood", place);
        if (isBoss)
            Greet(actor);
        else if (actor.IsHero() && actor.gameTeam == GameVars.gameTeam)
            Ring(place, 2, ownRing);
        if (actor is HeroInfo hero && (isBoss || actor.IsHero()))
            hero.Vkf.GetAnimationController.SetStrike("cheer");
    }

    /// <summary>Everybody looks at the boss when he comes.</summary>
    void Greet(ObjectActor boss)
    {
        var place = boss.meshTransform.Position;
        VisualEffectController.ShakeView(0.5f);
        view.Lean(place, 0.82f, 1.3f);
        Ring(place, 4.5f, theirRing);
        SoundManager.PlayOneOf("building_falls", place);
        gui.OrNull()?.ShowCentralMessage(Localization.Localize("battle_boss"), 1.2f, theirRing);
    }

    void Stir(int box)
    {
        const float shakes = 0.6f, wave = 4;
        // One horn for all boxes of a wave, which announce themselves one after the other.
        if (waveAt == 0 || Clock.Now - waveAt > wave)
            SoundManager.PlayOneOf(battle.formationScheduler.IsLastWave ? "ui_last_wave" : "ui_wave");
        waveAt = Clock.Now;
        yard.Stir(box, true);
        After(shakes, () => yard.Stir(box, false));
    }

    // ---- moments

    /// <summary>The first blow of a power turns the battle, so time holds its breath.</summary>
    void Strike(Weapon weapon)
    {
        const float firstHit = 0.85f;
        var place = weapon.groundTargetPosition;
        view.Lean(place, 0.8f, 2.2f);
        After(firstHit, () =>
        {
            view.Slow(0.25f, 0.55f);
            VisualEffectController.ShakeView(0.35f);
        });
    }

    /// <summary>The last blow is looked at closely, and slowly; then the winners cheer.</summary>
    void End(bool isWon)
    {
        var place = last.OrNull()?.meshTransform.Position ?? default;
        yard.Dusk(false);
        view.Slow(0.22f, 1.1f, isLast: true);
        view.Lean(place + new Vector3(0, 1, 0), 0.5f, 2.4f, isLast: true);
        gui.OrNull()?.Controls.AlphaTo(0, 0.4f);
        Ring(place, 2.6f, 0xFFF4D0);
        SoundManager.PlayOneOf("ui_last_blow");
        After(0.5f, () =>
        {
            foreach (var hero in battle.actorsDistribution.GetAllActors.OfType<HeroInfo>().Where(hero => !hero.dead && hero.IsHero()))
                hero.Vkf.GetAnimationController.SetStrike("cheer");
        });
    }

    /// <summary>Nobody plays a hero himself here, so the band goes by how many fight.</summary>
    protected override void Frame()
    {
        const float forEach = 0.1f;
        fight += battle.actorsDistribution.GetAllActors.Count(actor => !actor.dead && actor.gameTeam != GameVars.gameTeam) * forEach * Clock.Delta;
        if (fight < 1)
            return;
        fight = 0;
        MatchMusic.Instance.OrNull()?.Stir();
    }

    void ShowResult(bool isWon)
    {
        Soundscape.AfterFanfare();
        gui.OrNull()?.Destroy();
        TeamRow.Show(yard.Object, battle, isWon);
        if (!isWon)
            yard.Rain();
        view.Admire();
        canvas.Put(new BattleResult(battle, isWon, battle.actorsDistribution.Unspent));
        SoundManager.PlaySound(SoundType.BANNER_OPEN);
    }

    // ---- what is seen for a moment

    void Ring(Vector3 at, float reach, uint colour)
    {
        var ring = GroundMarks.Ripple(Object, colour, 0.3f, reach, 0.4f);
        ring.Transform.Position = at;
        ring.SetActive(true);
        ring.Destroy(1);
    }

    void Puff(Vector3 at, float size)
    {
        var cloud = Object.Child("puff", at + new Vector3(0, 0.3f, 0));
        cloud.Add(new Particles
        {
            Form = ParticleForm.Puff, Burst = 7, Duration = 0.1f, Life = 0.5f, Size = 0.55f * size, Grows = 1.7f, Colour = 0xFFF6E4, Opacity = 0.8f,
            Way = new(0, 0.6f, 0), Outward = 2.2f * size,
        });
        cloud.Destroy(1);
    }
}
