using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// A whole match, in which the hero is hard to bring down. The mayor comes only when something is new: at the beginning,
/// at the moles, and when the player has the bomb.
/// </summary>
public sealed class TutoriaWelcome4Level3 : TutorialTask
{
    const float leastHealth = 300, helpedTo = 350, sturdy = 900, settles = 0.5f;
    const float talks = 5, looks = 5, returns = 2, reads = 8;
    const int near = 5, away = 4;

    // ---- set by the scene
    public DetonationManager detonationManager = null!;
    public InfoPoint infoPointBomber1 = null!, infoPointBomber2 = null!;

    public override void ActivateTask()
    {
        uiTutorialControl.DisableMovement();
        myHeroInfo.DamageRecieved += (_, _) =>
        {
            if (!myHeroInfo.dead && myHeroInfo.health < leastHealth)
                myHeroInfo.health = helpedTo;
        };
        myHeroInfo.Level.Changed += _ => After(settles, Harden);
        Harden();
        detonationManager.OnActivatorStarted += ShowMoles;
        myHeroInfo.OnBombPickedUp += TellOfBomb;
        gameManager.OnGameFinished += Finish;

        var mayor = TutorialMayor.Instance!;
        mayor.Show(mayorStands, myHeroInfo.meshTransform.Position);
        myHeroInfo.meshTransform.LookAt(mayorStands with { Y = myHeroInfo.meshTransform.Position.Y });
        mayor.OnMayorShowcaseFinished += WelcomeEnds;
        mayor.StartConversation(["lesson_arena"]);

        void WelcomeEnds()
        {
            mayor.OnMayorShowcaseFinished -= WelcomeEnds;
            mayor.Hide();
            uiTutorialControl.EnableMovement();
            uiTutorialFilmEffect.SetNewTarget(myHeroInfo.Transform);
            ShowTip();
            After(reads, uiTutorialControl.HideMissionTip);
        }
    }

    void Harden() => myHeroInfo.Armor.Value = myHeroInfo.MagicResistance.Value = sturdy;

    void ShowMoles()
    {
        var (a, b) = detonationManager.GetBombers();
        infoPointBomber1.Follow(a.Activator);
        infoPointBomber2.Follow(b.Activator);
    }

    /// <summary>Once: from then on the player knows.</summary>
    void TellOfBomb(IActivator bomb)
    {
        myHeroInfo.OnBombPickedUp -= TellOfBomb;
        (bomb as BombActivator)?.GiveTime(talks + looks + returns);
        var goal = (bomb as BombActivator)?.Buildings().Where(building => building.gameTeam != myHeroInfo.gameTeam && building.IsAttackable())
            .MinBy(building => Vector3.Distance(building.Transform.Position, myHeroInfo.meshTransform.Position));
        Run(Tour());

        IEnumerator<Wait> Tour()
        {
            var mayor = TutorialMayor.Instance!;
            uiTutorialControl.DisableMovement();
            mayor.Show(NavigationUtils.GetRandomPointInArea(myHeroInfo.meshTransform.Position, near, away), myHeroInfo.meshTransform.Position);
            mayor.StartConversation(["touchdownTut3_1", "touchdownTut3_2"]);
            yield return Wait.Seconds(talks);
            if (goal is not null)
                uiTutorialFilmEffect.SetFilmMode(goal.Transform);
            yield return Wait.Seconds(looks);
            mayor.Hide();
            uiTutorialFilmEffect.SetNewTarget(myHeroInfo.Transform);
            yield return Wait.Seconds(returns);
            uiTutorialFilmEffect.RemoveFilmMode();
            uiTutorialControl.EnableMovement();
        }
    }

    void Finish(bool left)
    {
        gameManager.OnGameFinished -= Finish;
        GameOverTransitionScreen.CloseGameOver(); // there is no result behind it
        if (left || GameVars.winnerTeam == GameVars.GameTeam.undefined)
            WayToMatch.GoHome();
        else
            MissionComplete();
    }
}
