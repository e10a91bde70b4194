using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The town hall, and what follows: the victory, seen from near.</summary>
public sealed class TutorialBaseDestroy : TutorialTask
{
    const float health = 1000, before = 4;

    // ---- set by the scene
    public MinionCreation _minionCreation = null!;
    public MainBase opponentBase = null!;

    /// <summary>Shows the winners before the ruin.</summary>
    public Action<HeroInfo>? Celebrate;

    public override void ActivateTask()
    {
        opponentBase.weapons[0]!.damage = 0;
        StopHero();
        ConstructElementOnUIClosed();
        Run(changeStats());
    }

    public override void ConstructElementOnUIClosed()
    {
        uiTutorialFilmEffect.RemoveFilmMode(myHeroInfo.Transform);
        uiTutorialControl.EnableMovement();
        Transform.Position = opponentBase.Transform.Position + opponentBase.Transform.Forward * before;
        PointTo(Transform);
        Run(ShowTowerKeyNear(opponentBase));
        foreach (var minion in _minionCreation.MinionWave.OrNull()?.GetMinions() ?? [])
            (minion.AttackTarget2, minion.objectState) = (opponentBase.meshTransform, ObjectActor.ObjectState.walk);
        ShowTip();
    }

    IEnumerator<Wait> changeStats()
    {
        yield return Wait.EndOfStep;
        (opponentBase.attackable, opponentBase.invulnerable) = (true, false);
        opponentBase.maxHealth = opponentBase.health = health;
        foreach (var minion in _minionCreation.MinionWave.OrNull()?.GetMinions() ?? [])
            minion.weapons[0]!.damage = 0;
        opponentBase.BaseDestroyed += () => Run(VictoryAnimation());
    }

    IEnumerator<Wait> VictoryAnimation()
    {
        uiTutorialControl.Keys.Hide();
        _conversationBox.DisableConversationBox();
        uiTutorialControl.HideMissionTip();
        uiTutorialControl.OfferToSkip(null);
        uiTutorialControl.DisableMovement();
        _groundArrow.Hide();
        gameManager.GetInGameGUI.OrNull()?.EndOfFight(GameVars.GameTeam.TeamA);
        var shown = gameManager.GetInGameGUI.OrNull();
        shown?.AlphaTo(0, 0.4f, done: () => shown.SetActive(false));
        yield return Wait.EndOfStep;
        Celebrate?.Invoke(myHeroInfo);
        Narrator.Instance.OrNull()?.playGameOverSound(GameVars.GameTeam.TeamA);
        yield return Wait.Seconds(GameVars.GAMEOVER_TIME + 1);
        MissionComplete();
    }
}
