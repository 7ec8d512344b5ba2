namespace Game;

// The war gives no lessons of its own any more. Steps that still name these don't wait for them.

public class TutorialConditionAttackButtonPressed : TutorialCondition;

public class TutorialConditionBattleButtonPressed : TutorialCondition;

public class TutorialConditionFirstWarStarted : TutorialCondition;

public class TutorialConditionWarRackupCollected : TutorialCondition;

public class TutorialConditionWarRewardCollected : TutorialCondition;

public class TutorialConditionWarWon : TutorialCondition;
