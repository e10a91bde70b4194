using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The second ability again, on those who don't stand still.</summary>
public sealed class TutorialFightGroundableSPMovementTargets : TutorialTask
{
    const int slot = 2;
    const float health = 40, afterwards = 3, turns = 2.5f;

    readonly List<HeroInfo> minions = [];
    GroundMark? aim;

    // ---- set by the scene
    public Template minionForTutorial = null!;

    /// <summary>Each walks to and fro between two of them.</summary>
    public List<(Transform From, Transform To)> positions = [];

    public override void ActivateTask()
    {
        myHeroInfo.ResetAllTargetSetup();
        myHeroInfo.weapons[0]!.available = false;
        gameManager.WeaponActivated += WeaponActivated;
        foreach (var (number, (from, to)) in positions.Index())
        {
            var minion = TrainingMinion.Make(this, minionForTutorial, from.Position, damage: 0, health * (number + 1), _ => After(afterwards, MissionComplete));
            minion.Run(Patrol(minion, from, to));
            minions.Add(minion);
        }
        ConstructElementOnUIClosed();
    }

    static IEnumerator<Wait> Patrol(HeroInfo minion, Transform from, Transform to)
    {
        yield return Wait.Steps(3);
        while (minion is { dead: false })
        {
            minion.moveToPosition(to.Position);
            (from, to) = (to, from);
            yield return Wait.Seconds(turns);
        }
    }

    public override void ConstructElementOnUIClosed()
    {
        uiTutorialControl.EnableMovement();
        myHeroInfo.weapons[slot]!.RemoveCooldown();
        Teach(slot, () => Next?.meshTransform, "tip_middle");
        ShowTip();
        if (Next is null)
            return;
        aim = new SceneObject("aim").Add(new GroundMark { Form = MarkForm.Ring, Reach = 1.8f, Colour = 0xFFC93C, Line = 0.16f, Fill = 0.3f });
        uiTutorialControl.Hand.Show(() => OnScreen(myHeroInfo), () => OnScreen(Next ?? myHeroInfo));
    }

    HeroInfo? Next => minions.Find(minion => minion is { dead: false });

    static Vector2 OnScreen(HeroInfo one) => Camera.Main?.ToScreen(one.meshTransform.Position) ?? default;

    /// <summary>The mark slides from the hero to the first of them, with the hand.</summary>
    protected override void Frame()
    {
        if (aim is not null && Next is { } victim)
            aim.Transform.Position = Vector3.Lerp(myHeroInfo.meshTransform.Position, victim.meshTransform.Position, uiTutorialControl.Hand.Share) with { Y = 0 };
    }

    /// <summary>Whoever has the ability in hand aims by himself.</summary>
    void WeaponActivated(int activated)
    {
        myHeroInfo.weapons[0]!.available = true;
        EndShow();
    }

    void EndShow()
    {
        uiTutorialControl.Hand.Hide();
        aim?.Object.Destroy();
        aim = null;
    }

    public override void MissionComplete()
    {
        gameManager.WeaponActivated -= WeaponActivated;
        EndShow();
        myHeroInfo.weapons[0]!.available = true;
        uiTutorialControl.TickMissionTip();
        base.MissionComplete();
    }
}
