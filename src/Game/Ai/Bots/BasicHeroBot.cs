using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Plays a hero for which there is no player.</summary>
public class BasicHeroBot : AI_Unit<BotState>
{
    static readonly WeaponType[] upgradableWeaponTypes = [WeaponType.Superattack1, WeaponType.Superattack2, WeaponType.Lobbypower];

    int weaponIndexToUpdateNext;
    StateMachineContext? context;
    BehaviourHSM? hsm;

    public GameVars.GameTeam team;
    public Lane lane = Lane.Top;

    public BehaviourHSM? Hsm => hsm;
    public BotAIInput Input { get; set; } = null!;
    public BotAIOutput Output { get; set; } = null!;
    public BotData Data { get; set; } = null!;
    public BotDifficultyLevelData DifficultyData { get; set; } = null!;

    HeroInfo Hero => field ??= Object.GetInParents<HeroInfo>()!;

    protected override float ReactionTime => DifficultyData.ReactionTime * Chance.Range(1, 1.2f);

    /// <summary>
    /// A bot that plays again takes up what it was at, unless a new life has begun meanwhile. Nothing of that goes on while a player has the hero.
    /// </summary>
    protected override void Enabled()
    {
        base.Enabled();
        Hero.Level.Changed += SpendLevels;
        if (hsm is not null && Hero.IsUnderGlider)
            hsm.CurrentState = null;
        else
            hsm?.CurrentState?.EntryAction();
    }

    protected override void Disabled()
    {
        Hero.Level.Changed -= SpendLevels;
        hsm?.CurrentState?.ExitAction();
        base.Disabled();
    }

    protected override void Started()
    {
        base.Started();
        AISession.GetInstance()!.RegisterBot(this);
        ArenaMap.AddHero(this);
        // What somebody has saved who is only away for a moment is still his choice.
        if (!NetworkUtils.IsServer || GameVars.playersList.Find(player => player.playerID == Hero.playerID) is not { isBot: false })
            SpendLevels(0);
        Run();
    }

    protected override HSM_IStateMachine? GetStateMachine()
    {
        context = new(Input, Output, lane, Data, DifficultyData);
        hsm = CreateMachine(context);
        if (GameVars.BOT_DEBUG && hsm is not null)
            StateMachineReport.Write(hsm);
        return hsm;
    }

    protected virtual BehaviourHSM? CreateMachine(StateMachineContext context) => StateMachineUtil.Create(Input.GetInfo().heroType, context);

    /// <summary>Between two decisions the hero goes on along the way that has been found for it.</summary>
    protected override void Step()
    {
        base.Step();
        if (!IsPaused && !GameVars.GameBlocked)
            context?.Walk?.Follow();
    }

    /// <summary>One ability after the other, as far as each can be raised.</summary>
    void SpendLevels(float level)
    {
        for (var tries = 0; tries < upgradableWeaponTypes.Length && Input is not null && Input.IsWeaponUpdatePointAvailable(); tries++)
        {
            var type = upgradableWeaponTypes[weaponIndexToUpdateNext];
            weaponIndexToUpdateNext = (weaponIndexToUpdateNext + 1) % upgradableWeaponTypes.Length;
            if (Input.CanLevelUpWeapon(type))
                Output.LevelUpWeapon(type);
        }
    }

    protected override void Destroyed()
    {
        hsm?.Dispose();
        base.Destroyed();
    }
}
