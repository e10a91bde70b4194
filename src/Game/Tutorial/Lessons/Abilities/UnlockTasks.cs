using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The hero has a level to spend, and one ability to spend it on.</summary>
public class TutorialUnlockSPTask : TutorialTask
{
    const int experience = 150;

    // ---- set by the scene
    /// <summary>0 for the first ability, 1 for the second.</summary>
    public int unlockWeaponIndex;

    public override void ActivateTask()
    {
        AbilitiesRise = false;
        uiTutorialControl.EnableMovement();
        myHeroInfo.weapons[1]!.weaponLevel = myHeroInfo.weapons[2]!.weaponLevel = 0;
        myHeroInfo.updateXPInfo(experience);
        gameManager.WeaponUpgrade += MissionComplete;
        Introduce();
    }

    protected virtual void Introduce() => ConstructElementOnUIClosed();

    public override void ConstructElementOnUIClosed()
    {
        Allow(myHeroInfo, unlockWeaponIndex + 1, isAllowed: true);
        myHeroInfo.weapons[unlockWeaponIndex + 1]!.weaponLevel = 0;
        if (gameManager.GetInGameGUI.OrNull()?.Controls is { } controls)
        {
            controls.OfferUpgrade(unlockWeaponIndex + 1);
            uiTutorialControl.Keys.Show(controls.PlusSign);
        }
        ShowTip();
    }

    public override void MissionComplete()
    {
        AbilitiesRise = true;
        gameManager.WeaponUpgrade -= MissionComplete;
        gameManager.GetInGameGUI.OrNull()?.Controls.OfferUpgrade(0);
        uiTutorialControl.TickMissionTip();
        base.MissionComplete();
    }
}

/// <summary>The same with the second one, after something to read.</summary>
public sealed class UnlockSecondSP : TutorialUnlockSPTask
{
    public override void ActivateTask()
    {
        unlockWeaponIndex = 1;
        base.ActivateTask();
    }

    protected override void Introduce() => ShowUI?.Invoke(this);
}
