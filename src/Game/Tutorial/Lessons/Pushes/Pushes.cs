using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The first wave leaves home. A player who runs ahead of it is held back for a second, and told why.</summary>
public sealed class TutorialSpawnMidMinion : PushTask
{
    const float ahead = 2, held = 1, looksEvery = 0.3f;

    public override void ActivateTask()
    {
        if (languageKeys.Count > 0)
            ShowUI?.Invoke(this);
        else
            ConstructElementOnUIClosed();
    }

    public override void ConstructElementOnUIClosed()
    {
        BeginToPush();
        Run(KeepBehind());
    }

    IEnumerator<Wait> KeepBehind()
    {
        while (true)
        {
            yield return Wait.Seconds(looksEvery);
            if (Wave.FirstOrDefault() is not { } first || !IsAheadOf(first))
                continue;
            _conversationBox.SetConversationBox(first.infoPosition!, ["StayBehindMinions"], null);
            uiTutorialControl.DisableMovement();
            StopHero();
            yield return Wait.Seconds(held);
            uiTutorialControl.EnableMovement();
            yield return Wait.Seconds(3 * held);
        }
    }

    bool IsAheadOf(HeroInfo minion) =>
        Vector3.Distance(myHeroInfo.meshTransform.Position, minion.meshTransform.Position + minion.meshTransform.Forward) < ahead
            && Vector3.Dot(myHeroInfo.meshTransform.Position - minion.meshTransform.Position, minion.meshTransform.Forward) > 0;
}

/// <summary>The next tower, at once.</summary>
public sealed class TutorialPushTowerBase : PushTask
{
    public override void ActivateTask() => BeginToPush();
}

/// <summary>First there is something to read, then the tower before the book.</summary>
public sealed class TutorialPushToInhibitor : PushTask
{
    public override void ActivateTask()
    {
        StopHero();
        uiTutorialControl.DisableMovement();
        ShowUI?.Invoke(this);
    }

    public override void ConstructElementOnUIClosed() => BeginToPush();
}

/// <summary>Nothing is said any more: the arrow is enough.</summary>
public sealed class TutorialContinuePushing : PushTask
{
    public override void ActivateTask() => BeginToPush();
}

/// <summary>The enemy's book: seen from near, then read no more.</summary>
public sealed class TutorialInhibitor : PushTask
{
    const float looks = 2;

    public override void ActivateTask()
    {
        uiTutorialControl.DisableMovement();
        uiTutorialFilmEffect.SetFilmMode(towerForAttack.Transform);
        After(looks, () => ShowUI?.Invoke(this));
    }

    public override void ConstructElementOnUIClosed()
    {
        uiTutorialFilmEffect.RemoveFilmMode(myHeroInfo.Transform);
        BeginToPush();
    }
}

/// <summary>The same with a card that explains it.</summary>
public sealed class TutorialDestroyInhibitorWithMinions : PushTask
{
    const float looks = 3;

    public override void ActivateTask()
    {
        uiTutorialControl.DisableMovement();
        uiTutorialFilmEffect.SetFilmMode(towerForAttack.Transform);
        After(looks, () =>
        {
            var card = uiTutorialControl.Showcase;
            card.Build(Localization.Localize("tip_book"), Localization.Localize("lesson_book"),
                new Image(Pictures.Find("toy_inhibitor")) { Dock = Dock.Fill }).Show();
            card.OnFinished += GotToDestroy;
        });
    }

    void GotToDestroy()
    {
        uiTutorialControl.Showcase.OnFinished -= GotToDestroy;
        uiTutorialFilmEffect.RemoveFilmMode(myHeroInfo.Transform);
        BeginToPush();
    }
}

/// <summary>The own town hall, from which a wave sets out that stays for the next lesson.</summary>
public sealed class LanePushAgainstEnemyMinions : TutorialTask
{
    const float looks = 3, health = 200;

    // ---- set by the scene
    public MinionCreation _minionCreationMyTeam = null!;
    public List<ObjectActor> enemyTowers = [];
    public MainBase baseMy = null!;

    public override void ActivateTask()
    {
        enemyTowers.ForEach(tower => tower.health = health);
        Run(GoCameraToMySpawnPosotion());
    }

    IEnumerator<Wait> GoCameraToMySpawnPosotion()
    {
        uiTutorialFilmEffect.SetFilmMode(baseMy.Transform);
        yield return Wait.Seconds(looks);
        _minionCreationMyTeam.EnableMinions();
        if (enemyTowers.Find(tower => !tower.dead) is { } next)
            (next.invulnerable, next.attackable) = (false, true); // or they would have nowhere to go
        uiTutorialFilmEffect.SetFilmMode(Gaze.On(_minionCreationMyTeam.Transform));
        yield return Wait.Seconds(looks);
        ShowUI?.Invoke(this);
    }

    public override void ConstructElementOnUIClosed()
    {
        uiTutorialFilmEffect.RemoveFilmMode(myHeroInfo.Transform);
        MissionComplete();
    }
}

/// <summary>The enemy's town hall, whose guards put their guns down.</summary>
public sealed class TutorialBaseIntroduction : TutorialTask
{
    const float looks = 3;

    // ---- set by the scene
    public MainBase opponentBase = null!;
    public List<ObjectActor> towers = [];

    public override void ActivateTask()
    {
        uiTutorialControl.DisableMovement();
        uiTutorialFilmEffect.SetFilmMode(opponentBase.Transform);
        towers.ForEach(tower => tower.weapons[0]!.damage = 0);
        After(looks, () => ShowUI?.Invoke(this));
    }

    public override void ConstructElementOnUIClosed()
    {
        uiTutorialFilmEffect.RemoveFilmMode(myHeroInfo.Transform);
        uiTutorialControl.EnableMovement();
        MissionComplete();
    }
}

/// <summary>Between two others: over as soon as it has begun.</summary>
public sealed class ContinuePushToNExtTower : TutorialTask
{
    public override void ActivateTask() => ConstructElementOnUIClosed();
    public override void ConstructElementOnUIClosed() => MissionComplete();
}
