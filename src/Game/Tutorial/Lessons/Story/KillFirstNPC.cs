using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Three against one, as soon as the player has begun: the creature falls, and its small ones come along.</summary>
public sealed class KillFirstNPC : StoryTask
{
    const float looks = 2.5f, afterwards = 2.5f;
    const int blows = 4;

    // ---- set by the scene
    public Npc_MinionsGuardian npcToKill = null!;

    protected override string Reminder => "GoAndKill2";

    protected override IEnumerator<Wait> Film()
    {
        FaceEachOther();
        yield return Run(Show(npcToKill.Info.Transform, looks, heroTeacher, "GoAndKill", "GoAndKill2"));
    }

    protected override void Begin()
    {
        (UITutorialControl.GOLD_ENABLED, UITutorialControl.GOLD_DELAY, UITutorialControl.GOLD_PICKUP_ENABLED) = (true, true, false);
        var creature = npcToKill.Info;
        (creature.invulnerable, creature.attackable, creature.weapons[0]!.damage) = (false, true, 0);
        npcToKill.OnMiniMinionCreated += ChangeOwnerOnMinionCreated;
        creature.OnDeath += _ => After(afterwards, MissionComplete);
        PointTo(creature.meshTransform);
        LeadTo(Transform);
        creature.WaitFor(myHeroInfo, blows, struck: () =>
        {
            amy.Fight(creature);
            heroTeacher.Fight(creature);
        });
    }

    /// <summary>The little ones go with the player, even if somebody else has struck last, and hurt nobody.</summary>
    void ChangeOwnerOnMinionCreated(Npc_MinionMini mini)
    {
        mini.Capture(myHeroInfo, myHeroInfo);
        mini.Info.OnceItHasBegun(() => mini.Info.weapons[0]!.damage = 0);
    }

    public override void MissionComplete()
    {
        npcToKill.OnMiniMinionCreated -= ChangeOwnerOnMinionCreated;
        base.MissionComplete();
    }
}
