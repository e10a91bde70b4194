using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// A whole match, in which the hero is hard to bring down. The mayor comes only when something is new: at the beginning,
/// at the moles, and when the player has the bomb. The first bomb waits for the player.
/// </summary>
public sealed class TutoriaWelcome4Level3 : TutorialTask
{
    const float leastHealth = 300, helpedTo = 350, sturdy = 900, settles = 0.5f;

    /// <summary>More than a tower strikes off at once: who fetches the bomb, or looks for its key, stands under one.</summary>
    const float withBomb = 600;

    const float looks = 3, returns = 1, reads = 8, looksEvery = 0.3f, patience = 15;

    /// <summary>Nobody else bothers with a mole that can't be hurt, and the player is led to it.</summary>
    const float inSight = 12;
    const int blows = 3;

    BombActivator? own;
    bool hasWelcomed, hasRaised, isRaising;

    /// <summary>The player's first bomb has gone off. It comes again for others.</summary>
    bool knowsBomb;

    // ---- set by the scene
    public DetonationManager detonationManager = null!;
    public InfoPoint infoPointBomber1 = null!, infoPointBomber2 = null!;

    /// <summary>Shows the hero before what remains of a town hall; true after a victory.</summary>
    public Action<HeroInfo, bool>? Celebrate;

    public override void ActivateTask()
    {
        uiTutorialControl.DisableMovement();
        gameManager.GetInGameGUI.OrNull()?.KeepCalm(true);
        KeepHeroUp();
        detonationManager.OnActivatorStarted += ShowMoles;
        myHeroInfo.OnBombPickedUp += TellOfBomb;
        myHeroInfo.OnDeath += _ => uiTutorialControl.HideMissionTip(); // how long it takes to come back stands there
        myHeroInfo.OnAlive += ShowTaskAgain;
        foreach (var side in (GameVars.GameTeam[])[GameVars.GameTeam.TeamA, GameVars.GameTeam.TeamB])
            ArenaMap.GetMainBase(side)!.BaseDestroyed += EndTasks;
        gameManager.OnGameFinished += Finish;
        gameManager.WeaponUpgrade += () => hasRaised = true;
        var mayor = TutorialMayor.Instance!;
        Run(ListenAll());
        mayor.Show(mayorStands, myHeroInfo.meshTransform.Position);
        myHeroInfo.meshTransform.LookAt(mayorStands with { Y = myHeroInfo.meshTransform.Position.Y });
        uiTutorialFilmEffect.FlyIn(Transform.Position, myHeroInfo.meshTransform, () => Run(Welcome(mayor)));
    }

    void KeepHeroUp()
    {
        myHeroInfo.DamageRecieved += (_, _) =>
        {
            var hasBomb = own is not null && !knowsBomb;
            if (!myHeroInfo.dead && myHeroInfo.health < (hasBomb ? withBomb : leastHealth))
                myHeroInfo.health = hasBomb ? withBomb : helpedTo;
        };
        myHeroInfo.Level.Changed += _ => After(settles, Harden);
        After(settles, Harden); // his own figures come after the lesson has begun

        void Harden() => myHeroInfo.Armor.Value = myHeroInfo.MagicResistance.Value = sturdy;
    }

    IEnumerator<Wait> Welcome(TutorialMayor mayor)
    {
        yield return Run(Talk(mayor, "lesson_arena"));
        hasWelcomed = true;
        mayor.Hide();
        uiTutorialControl.EnableMovement();
        uiTutorialFilmEffect.SetNewTarget(myHeroInfo.Transform);
        Run(ShowPlusSign());
        var begun = Clock.Now;
        yield return Wait.Until(() => !isRaising && Clock.Now - begun > settles || Clock.Now - begun > patience);
        detonationManager.InstantiateDetonatorNPC();
    }

    /// <summary>Nobody runs off through the picture while the mayor speaks. Who has only just come stops too.</summary>
    IEnumerator<Wait> ListenAll()
    {
        while (!hasWelcomed)
        {
            Pause(true);
            yield return Wait.Steps(1);
        }
        Pause(false);

        static void Pause(bool isPaused)
        {
            foreach (var bot in ArenaMap.heroesA.Concat(ArenaMap.heroesB))
                bot.IsPaused = isPaused;
        }
    }

    static IEnumerator<Wait> Talk(TutorialMayor mayor, params List<string> keys)
    {
        var isOver = false;
        mayor.OnMayorShowcaseFinished += Told;
        mayor.StartConversation(keys);
        yield return Wait.Until(() => isOver);
        mayor.OnMayorShowcaseFinished -= Told;

        void Told() => isOver = true;
    }

    /// <summary>Abilities no longer rise by themselves. Until the player has raised one, the glove shows him how.</summary>
    IEnumerator<Wait> ShowPlusSign()
    {
        yield return Wait.Until(() => Controls?.PlusSign is not null && !UITutorialControl.BlockRaycast && (own is null || knowsBomb));
        if (hasRaised)
            yield break;
        isRaising = true;
        uiTutorialControl.ShowMissionTip("tip_raise", UIMissionTip.Type.Info);
        uiTutorialControl.Keys.Show(Controls!.PlusSign);
        yield return Wait.Until(() => hasRaised || Controls?.PlusSign is null || own is not null && !knowsBomb);
        isRaising = false;
        uiTutorialControl.Keys.Hide();
        if (hasRaised)
            uiTutorialControl.TickMissionTip();
        else if (own is null || knowsBomb)
            uiTutorialControl.HideMissionTip(); // or the bomb's task comes in its place
    }

    /// <summary>What there is to do at this moment of the match.</summary>
    void ShowTask()
    {
        if (isRaising)
            return;
        var key = own switch
        {
            _ when knowsBomb || own is null => missionLanguageKey,
            { IsPickedUp: true } => "tip_tower",
            { IsEnabled: true } => "tip_bomb",
            _ => "lesson_moles",
        };
        uiTutorialControl.ShowMissionTip(key, UIMissionTip.Type.Info);
        if (key == missionLanguageKey)
            After(reads, () =>
            {
                if (!isRaising)
                    uiTutorialControl.HideMissionTip();
            });
    }

    /// <summary>Who has fallen with the bomb has to fetch it.</summary>
    void ShowTaskAgain(ObjectActor hero)
    {
        if (own is not null && !knowsBomb)
            ShowTask();
    }

    // ---- the bomb

    void ShowMoles()
    {
        var (a, b) = detonationManager.GetBombers();
        if (own is null)
        {
            (own = a.Activator).MeantFor = myHeroInfo;
            Run(TeachBomb(a, b.Info));
            return;
        }
        infoPointBomber1.Follow(a.Activator);
        infoPointBomber2.Follow(b.Activator);
    }

    /// <summary>To the mole, who comes to meet the player; with its bomb to the next tower, and the key there. The other mole waits until then.</summary>
    IEnumerator<Wait> TeachBomb(Npc_Detonator bomber, HeroInfo other)
    {
        var mole = bomber.Info;
        bomber.TargetForMove = (myHeroInfo.meshTransform, myHeroInfo.meshTransform);
        yield return Wait.Steps(2); // by then they have come
        mole.invulnerable = other.invulnerable = true;
        yield return Wait.Until(() => !UITutorialControl.BlockRaycast);
        ShowTask();
        PointTo(mole.meshTransform);
        while (Vector3.Distance(mole.meshTransform.Position, myHeroInfo.meshTransform.Position) > inSight)
            yield return Wait.Seconds(looksEvery);
        var place = new SceneObject("the mole's place").Transform;
        place.Position = mole.meshTransform.Position;
        bomber.TargetForMove = (place, place);
        mole.invulnerable = false;
        mole.WaitFor(myHeroInfo, blows);
        yield return Wait.Until(() => own!.IsEnabled || own.IsActivated);
        mole.Softens = null;
        uiTutorialControl.TickMissionTip();
        ShowTask();
        for (var hadIt = false; !own!.IsActivated;)
        {
            if (hadIt != own.IsPickedUp && !myHeroInfo.dead && !UITutorialControl.BlockRaycast)
                ShowTask(); // it lies there again, or he has fetched it
            hadIt = own.IsPickedUp;
            var goal = own.IsPickedUp && Goal() is { } building ? building.Transform : own.Transform;
            PointTo(goal);
            gameManager.GetInGameGUI.OrNull()?._Navigator.EnableObjectForTracking(new Place(goal)); // the bomb over his head hides the arrow
            var isNear = own.IsPickedUp && own.FindNearestAvailableObject(myHeroInfo.gameTeam) is not null;
            if (!isRaising)
                uiTutorialControl.Keys.Show(isNear ? Controls?.PowerUpSlot : null);
            yield return Wait.Seconds(looksEvery);
        }
        knowsBomb = true;
        own.MeantFor = null;
        other.invulnerable = false;
        uiTutorialControl.Keys.Hide();
        _groundArrow.Hide();
        uiTutorialControl.TickMissionTip();
        gameManager.GetInGameGUI.OrNull()?.KeepCalm(false);
        ShowTask();
    }

    sealed record Place(Transform TransformForTracking) : IObjectForTracking;

    /// <summary>Any building of theirs will do, so it is the next one.</summary>
    ObjectBuilding? Goal() => BombActivator.GetAllBuildingActors(myHeroInfo.gameTeam)
        .MinBy(building => Vector3.Distance(building.Transform.Position, myHeroInfo.meshTransform.Position));

    /// <summary>Once: from then on the player knows.</summary>
    void TellOfBomb(IActivator bomb)
    {
        myHeroInfo.OnBombPickedUp -= TellOfBomb;
        Run(ShowTarget((BombActivator)bomb));
    }

    /// <summary>The bomb doesn't tick meanwhile.</summary>
    IEnumerator<Wait> ShowTarget(BombActivator bomb)
    {
        bomb.PauseTimer(true);
        var (mayor, goal) = (TutorialMayor.Instance!, Goal());
        uiTutorialControl.TickMissionTip();
        uiTutorialControl.DisableMovement();
        StopHero();
        mayor.Show(TutorialMayor.Beside(myHeroInfo), myHeroInfo.meshTransform.Position);
        yield return Run(Talk(mayor, "touchdownTut3_1"));
        if (goal is not null)
            uiTutorialFilmEffect.SetFilmMode(goal.Transform);
        var isTold = false;
        _conversationBox.SetConversationBox(mayor.InfoPoint, ["touchdownTut3_2"], () => isTold = true);
        yield return Wait.Seconds(looks);
        yield return Wait.Until(() => isTold);
        mayor.Hide();
        uiTutorialFilmEffect.SetNewTarget(myHeroInfo.Transform);
        yield return Wait.Seconds(returns);
        uiTutorialFilmEffect.RemoveFilmMode();
        uiTutorialControl.EnableMovement();
        bomb.PauseTimer(false);
        ShowTask();
    }

    /// <summary>A town hall has fallen, and there is nothing left to do.</summary>
    void EndTasks()
    {
        StopRoutines();
        uiTutorialControl.HideMissionTip();
        uiTutorialControl.Keys.Hide();
        _conversationBox.DisableConversationBox();
        _groundArrow.Hide();
    }

    void Finish(bool left)
    {
        gameManager.OnGameFinished -= Finish;
        GameOverTransitionScreen.CloseGameOver(); // there is no result behind it
        if (left || GameVars.winnerTeam == GameVars.GameTeam.undefined)
        {
            StopRoutines(); // the arena goes before the lesson does
            WayToMatch.GoHome();
            return;
        }
        EndTasks();
        gameManager.cameraSwitcher.OrNull()?.SwitchToCharacter();
        Celebrate?.Invoke(myHeroInfo, GameVars.winnerTeam == myHeroInfo.gameTeam);
        MissionComplete();
    }
}
